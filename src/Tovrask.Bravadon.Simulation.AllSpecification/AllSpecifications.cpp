#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"

#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

template<class T>
T GetEntry(const Map<std::string, T>& table, const std::string& id, const char* kind)
{
    const T* entry = table.TryGet(id);
    if (!entry)
        throw KeyNotFoundException("There is no " + std::string(kind) + " '" + id + "'.");
    return *entry;
}

}

const ChampionSpecification* AllSpecifications::GetChampionById(const std::string& id) const
{
    return GetEntry(AllChampions, id, "champion");
}

const BoardSpecification* AllSpecifications::GetBoardById(const std::string& id) const
{
    return GetEntry(AllBoards, id, "board");
}

const ArtifactSpecification* AllSpecifications::GetArtifactById(const std::string& id) const
{
    return GetEntry(AllArtifacts, id, "artifact");
}

const HeroSpecification* AllSpecifications::GetHeroById(const std::string& id) const
{
    return GetEntry(AllHeroes, id, "hero");
}

int32_t AllSpecifications::GetHeroInitialLevelById(const std::string& id) const
{
    return GetEntry(AllHeroesInitialLevels, id, "initial level of the hero");
}

const BattleModifierSpecification* AllSpecifications::GetBattleModifierById(const std::string& id) const
{
    return GetEntry(AllBattleModifiers, id, "battle modifier");
}

const GameModeSpecification* AllSpecifications::GetGameModeSpecificationById(const std::string& id) const
{
    return GetEntry(GameModeSpecifications, id, "game mode");
}

const ClassSpecification* AllSpecifications::GetClassById(const std::string& id) const
{
    return dynamic_cast<const ClassSpecification*>(GetEntry(AllClasses, id, "class"));
}

const OriginSpecification* AllSpecifications::GetOriginById(const std::string& id) const
{
    return dynamic_cast<const OriginSpecification*>(GetEntry(AllOrigins, id, "origin"));
}

const SynergyBase* AllSpecifications::GetClassOrOriginById(const std::string& id) const
{
    if (AllClasses.Contains(id))
        return GetClassById(id);
    if (AllOrigins.Contains(id))
        return GetOriginById(id);
    throw ArgumentException("Neither Origin or Classes specifications contain the specified id: " + id);
}

}
