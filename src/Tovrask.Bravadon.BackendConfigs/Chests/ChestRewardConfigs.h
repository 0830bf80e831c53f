#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BackendReward;

struct RewardRarityConfig : Record
{
    std::string RarityId;
    float Weight = 0;
    RECORD_TYPE
};

struct ChestRewardRarityConfig : RewardRarityConfig
{
    bool Guaranteed = false;
    RECORD_TYPE
};

struct ChestRewardsRarityConfig : Record
{
    std::string ChestId;
    List<Ref<ChestRewardRarityConfig>> RarityConfigs;
    RECORD_TYPE
};

struct ChestRewardAmountConfig : Record
{
    Ref<BackendReward> Reward;
    std::string Rarity;
    int MinAmount = 0;
    int MaxAmount = 0;
    RECORD_TYPE
};

struct ChestRewardsAmountConfig : Record
{
    std::string ChestId;
    List<Ref<ChestRewardAmountConfig>> RewardAmountConfigs;
    RECORD_TYPE
};

struct LootRewardsRarityConfig : Record
{
    std::string RewardId;
    List<Ref<RewardRarityConfig>> RarityConfigs;
    RECORD_TYPE
};

}
