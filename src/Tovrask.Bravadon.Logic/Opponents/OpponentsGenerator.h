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

// Generates the opponents of events and dungeons on the device, as the backend configures them. Throws if no hero,
// champion or tile fits.
namespace Tovrask::Bravadon::Logic
{

// Returns the strongest army that the player could have. Without a limit, the level of the best hero is the maximum
// number of champions.
Ref<Data::ArmyData> GetPotentialPlayerArmy(
    const Data::PlayerUserData& player, const Config::Catalogs& catalogs, std::optional<int> armySizeLimit);

// Creates a user with the name of a hero. Each player sees the name in the language of their own game.
Ref<Data::UserData> NewUserNamedAfterHero(const Config::HeroCatalogEntry& hero);

List<Ref<Data::TournamentOpponentData>> GenerateOpponents(const BackendConfigs::OpponentsGenerationConfig& config,
    const Simulation::BoardSpecification& board, const Data::PlayerUserData& player, const Config::Catalogs& catalogs);

// Generates armies one by one, on the lower half of the board.
class BattleGenerator
{
public:
    // If `armyToMatch` is not null, armies with a PowerAdjustmentConfig are adjusted to its power.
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
