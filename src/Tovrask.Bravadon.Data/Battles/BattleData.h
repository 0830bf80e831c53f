#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct ArmyData;

enum class BattleResult
{
    Lost,
    Draw,
    Won,
};
ENUM_TYPE(BattleResult)

// An army for one round.
struct BattleData : Record
{
    int NumberOfCurrentRound = 0;
    Ref<ArmyData> Army;
    RECORD_TYPE
};

// One battle of the player.
struct BattleStatisticsData : BattleData
{
    double Time = 0; // Milliseconds.
    BattleResult Result = BattleResult::Lost;
    std::string OpponentId;
    RECORD_TYPE
};

struct BattleResults
{
    int NumberOfWins = 0;
    int NumberOfDraws = 0;
    int NumberOfLosses = 0;
};

// The player's results against one friend.
struct FriendlyBattleStandingsData
{
    int Wins = 0;
    int Losses = 0;
};

}
