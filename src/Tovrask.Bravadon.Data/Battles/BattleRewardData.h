#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

enum class BattleRewardType
{
    Champion,
    Artifact,
    Chest,
    Stamina,
};
ENUM_TYPE(BattleRewardType)

std::string ToStringValue(BattleRewardType reward);

// The reward of a tournament round. It contains either the weights of the rarities for a random choice, or the ids of
// the offered items.
struct BattleRewardData : Record
{
    int Round = 0;
    std::string Reward; // The text of a BattleRewardType.
    float Common = 0;
    float Rare = 0;
    float Legendary = 0;
    float Mythic = 0;
    List<std::string> Ids;
    RECORD_TYPE
};

// A reward fixed in advance by a developer tool.
struct LockedRewardData
{
    // The next reward screen offers exactly these rewards and empties the list.
    static std::vector<LockedRewardData> Rewards;

    std::string RewardId;
    BattleRewardType RewardType = BattleRewardType::Champion;
    int RewardCount = 0;
};

}
