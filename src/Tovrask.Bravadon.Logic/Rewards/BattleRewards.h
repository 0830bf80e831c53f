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

// One of those that the player may choose from.
struct BattleReward
{
    std::string RewardId; // Of a champion or an artifact.
    Data::BattleRewardType RewardType{};
    int RewardCount = 1; // Cards, or stamina.
};

// For the round before the next battle: at most three, each one once. A tournament that tires champions restores them.
std::vector<BattleReward> GenerateBattleRewards(const Data::PlayerUserData& player,
    const ApplicationContext& application, const BattleRewardList& battleRewards, FixedPoint::Random& random);

}
