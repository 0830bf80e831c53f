#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// The reward of a round. It contains either weights for the rarities, or the ids of the items.
struct BattleRewardRow : Record
{
    int Round = 0;
    std::string Reward; // "Champion", "Artifact" or "Chest".
    float Common = 0;
    float Rare = 0;
    float Legendary = 0;
    float Mythic = 0;
    List<std::string> Ids; // the items that are offered; if empty, items are drawn by the weights above
    RECORD_TYPE
};

// How many cards of a champion a round gives.
struct BattleRewardChampionAmountRow : Record
{
    std::string LeagueId;
    std::string RarityId;
    int MinAmount = 0;
    int MaxAmount = 0;
    RECORD_TYPE
};

struct RewardCardAmount
{
    int MinRewardAmount = 0;
    int MaxRewardAmount = 0;
};

// A champion with its weight in a draw. This struct is not used.
struct WeightedReward
{
    std::string ChampionId;
    float Weight = 0;
};

}
