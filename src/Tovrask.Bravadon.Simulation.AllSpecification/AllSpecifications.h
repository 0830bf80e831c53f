#pragma once

#include "Base/Collections.h"

namespace Tovrask::Bravadon::Simulation
{

struct ArtifactSpecification;
struct BattleModifierSpecification;
struct BattleSpecification;
struct BoardSpecification;
struct ChampionSpecification;
struct ClassSpecification;
struct GameModeSpecification;
struct HeroSpecification;
struct OriginSpecification;
struct SynergyBase;
struct SynergySpecification;

// All specifications that a stored battle can refer to, by id. The tables do not own the specifications. The functions
// throw if an id is unknown.
struct AllSpecifications
{
    Map<std::string, const ChampionSpecification*> AllChampions;
    Map<std::string, const BoardSpecification*> AllBoards;
    Map<std::string, const ArtifactSpecification*> AllArtifacts;
    Map<std::string, const SynergySpecification*> AllSynergies;
    Map<std::string, const HeroSpecification*> AllHeroes;
    Map<std::string, const BattleModifierSpecification*> AllBattleModifiers;
    Map<std::string, const SynergyBase*> AllClasses;
    Map<std::string, const SynergyBase*> AllOrigins;
    Map<std::string, int32_t> AllHeroesInitialLevels;
    const Simulation::BattleSpecification* BattleSpecification = nullptr;
    Map<std::string, const GameModeSpecification*> GameModeSpecifications;

    const ChampionSpecification* GetChampionById(const std::string& id) const;
    const BoardSpecification* GetBoardById(const std::string& id) const;
    const ArtifactSpecification* GetArtifactById(const std::string& id) const;
    const HeroSpecification* GetHeroById(const std::string& id) const;
    int32_t GetHeroInitialLevelById(const std::string& id) const;
    const BattleModifierSpecification* GetBattleModifierById(const std::string& id) const;
    const GameModeSpecification* GetGameModeSpecificationById(const std::string& id) const;
    // These two functions return null if the entry with this id has the wrong type.
    const ClassSpecification* GetClassById(const std::string& id) const;
    const OriginSpecification* GetOriginById(const std::string& id) const;
    // Looks for a class first, then for an origin.
    const SynergyBase* GetClassOrOriginById(const std::string& id) const;
};

}
