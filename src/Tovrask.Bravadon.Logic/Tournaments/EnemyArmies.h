#pragma once

#include "Tovrask.Bravadon.Logic/Armies/RandomArmyProvider.h"

namespace Tovrask::Bravadon::Config
{
struct BattleStageConfig;
struct PrologueConfig;
struct StageStatsAdjustments;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct TournamentData;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace Tovrask::Bravadon::Logic
{

// An opponent's army is first stored on the lower half of the board, where the opponent placed it. When the player
// meets the opponent, GetEnemyArmy moves the stored army to the upper half.
bool StandsOnLowerHalf(const Data::ArmyData& army, const Simulation::BoardSpecification& board);

// The current opponent's army in this round, on the upper half of the board. Null without an opponent.
Ref<Data::ArmyData> GetEnemyArmy(const Data::TournamentData& tournament, const Simulation::BoardSpecification& board);

// Makes the first tournament easier. Champions from the configuration replace the opponent's champions. If the
// configuration names a hero, this hero replaces the opponent's hero.
Ref<Data::ArmyData> RigEnemyArmy(const Data::TournamentData& tournament, const Simulation::BoardSpecification& board,
    const Config::PrologueConfig& prologue);

// Returns the boosts of the stage's champion on this tile of the battle.
Config::StageStatsAdjustments GetStageEnemyAdjustments(const Config::BattleStageConfig& stage, int x, int y);

enum class ArmyProviderType
{
    Random,
    Freestyle, // Developers fight an army that they have saved.
    Tournament,
    Rigged,
};

// Provides the army that the player fights, always on the upper half of the board.
class EnemyArmyProvider
{
public:
    EnemyArmyProvider(const Simulation::BoardSpecification& board, const Config::Catalogs& catalogs)
        : board(board), randomArmyProvider({board, catalogs})
    {
    }

    ArmyProviderType ProviderType = ArmyProviderType::Tournament;

    Ref<Data::ArmyData> GetArmy(const Data::TournamentData& tournament, const Config::PrologueConfig& prologue);
    void SaveArmy(Ref<Data::ArmyData> army); // throws unless ProviderType is Freestyle

private:
    const Simulation::BoardSpecification& board;
    RandomArmyProvider randomArmyProvider;
    Ref<Data::ArmyData> savedArmy;
};

}
