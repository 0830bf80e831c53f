#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
enum class BattleResult;
}

namespace Tovrask::Bravadon::Storage
{

struct ArmyDocument;

// The army that a player or opponent uses in one battle.
struct BattleDocument : Record
{
    int NumberOfCurrentRound = 0;
    Ref<ArmyDocument> Army;
    RECORD_TYPE
};

// One battle of the player.
struct BattleStatisticsDocument : BattleDocument
{
    double Time = 0; // Milliseconds.
    Data::BattleResult Result{};
    std::string OpponentId;

    // Saved until version 1.1.50. The upgrade of old players still reads it.
    std::string HeroUsedId;
    RECORD_TYPE
};

// The reward of a round: either a weight for each rarity, or the ids of the items.
struct BattleRewardDocument : Record
{
    int Round = 0;
    std::string Reward;
    float Common = 0;
    float Rare = 0;
    float Legendary = 0;
    float Mythic = 0;
    List<std::string> Ids;
    RECORD_TYPE
};

}
