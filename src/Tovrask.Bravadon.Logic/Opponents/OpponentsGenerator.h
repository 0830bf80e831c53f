#pragma once

#include "Tovrask.Bravadon.BackendConfigs/Opponents/OpponentsGenerationConfig.h"
#include "Tovrask.FixedPoint/Random.h"

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct HeroCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct ArtifactData;
struct BattleData;
struct ChampionPositionData;
struct HeroData;
struct PlayerUserData;
struct TournamentOpponentData;
struct UserData;
}

// Opponents of events and dungeons, made on the device as the backend says. Throws if no hero, champion or tile fits.
namespace Tovrask::Bravadon::Logic
{

// The strongest that the player could field; without a limit as many champions as the best hero has levels.
Ref<Data::ArmyData> GetPotentialPlayerArmy(
    const Data::PlayerUserData& player, const Config::Catalogs& catalogs, std::optional<int> armySizeLimit);

// Somebody who bears the name of a hero, in whatever language it is read.
Ref<Data::UserData> NewUserNamedAfterHero(const Config::HeroCatalogEntry& hero);

List<Ref<Data::TournamentOpponentData>> GenerateOpponents(const BackendConfigs::OpponentsGenerationConfig& config,
    const Simulation::BoardSpecification& board, const Data::PlayerUserData& player, const Config::Catalogs& catalogs);

// One army after the other, on the lower half of the board.
class BattleGenerator
{
public:
    // Armies with a power adjustment are measured against the army to match, if there is one.
    BattleGenerator(const Config::Catalogs& catalogs, const Simulation::BoardSpecification& board,
        Ref<Data::ArmyData> armyToMatch = nullptr);

    Ref<Data::BattleData> Generate(const BackendConfigs::BattleGenerationConfig& config, int battleNumber);
    Ref<Data::BattleData> GenerateWithArtifacts(const BackendConfigs::BattleGenerationConfig& config, int battleNumber);

private:
    Ref<Data::HeroData> GenerateHero(const BackendConfigs::HeroGenerationConfig& config);
    std::string GenerateChampion(
        const BackendConfigs::ChampionGenerationConfig& config, const Data::ArmyData& army, bool forceUnique);
    Ref<Data::ChampionPositionData> GeneratePosition(
        const BackendConfigs::ChampionGenerationConfig& config, const Data::ArmyData& army);
    Ref<Data::ArtifactData> TryGenerateArtifact(const BackendConfigs::ArtifactGenerationConfig& config);
    int GenerateLevel(std::optional<int> configured, int maxLevel);

    const Config::Catalogs& catalogs;
    const Simulation::BoardSpecification& board;
    const Ref<Data::ArmyData> armyToMatch;
    FixedPoint::Random random;
};

}
