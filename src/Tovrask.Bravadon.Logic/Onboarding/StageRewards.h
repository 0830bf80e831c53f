#pragma once

#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"

namespace Tovrask::Bravadon::Config
{
struct BattleStageConfig;
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The rewards of a won stage, in the order in which they are shown.
struct ClaimedStageRewards
{
    bool HasNewRecruit = false;
    List<Ref<Data::CurrencyData>> Currencies;
    std::vector<std::shared_ptr<Data::GridRewardPresent>> Presents; // cards, then chests
};

// Grants all rewards of the stage, including the content of the chests. Does not save the player.
ClaimedStageRewards ClaimStageRewards(
    const Config::BattleStageConfig& stage, Data::PlayerUserData& player, const ApplicationContext& application);

int GetPrestigeStageRewards(const Config::BattleStageConfig& stage, const Config::Catalogs& catalogs);

}
