#pragma once

#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"

#include <memory>

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
class IBanker;

// Cards of a character that the player does not have bring it, too.
void ClaimReward(Data::PlayerUserData& player, IBanker& banker, const Data::CurrencyData& reward);

// What was claimed flies into the next hub. One of a kind is enough.
void EnqueueHubReward(Data::PlayerUserData& player, std::shared_ptr<Data::HubReward> reward);
std::shared_ptr<Data::HubReward> GetHubReward(const Data::CurrencyData& reward);
}
