#pragma once

#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.FixedPoint/Random.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class BattleRewardList;
struct ApplicationContext;

// One of the rewards that the player can choose from.
struct BattleReward
{
    std::string RewardId; // id of a champion or an artifact
    Data::BattleRewardType RewardType{};
    int RewardCount = 1; // number of cards or artifacts, or amount of stamina
};

// Draws the rewards that the player can choose from before the next battle: at most three, all different. If champions
// get tired in the tournament, the rewards restore their stamina.
std::vector<BattleReward> GenerateBattleRewards(const Data::PlayerUserData& player,
    const ApplicationContext& application, const BattleRewardList& battleRewards, FixedPoint::Random& random);

}
