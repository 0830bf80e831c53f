#pragma once

#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"

#include <memory>

namespace Tovrask::Bravadon::Data
{
enum class RewardSource;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class IBanker;

// Cards of a character that the player does not have bring it, too.
void ClaimReward(Data::PlayerUserData& player, IBanker& banker, const Data::CurrencyData& reward);
void ClaimRewardAndSendGcData(
    Data::PlayerUserData& player, IBanker& banker, const Data::CurrencyData& reward, Data::RewardSource source);

// What was claimed flies into the next hub. One of a kind is enough.
void EnqueueHubReward(Data::PlayerUserData& player, std::shared_ptr<Data::HubReward> reward);
std::shared_ptr<Data::HubReward> GetHubReward(const Data::CurrencyData& reward);

void EnqueueRewards(Data::PlayerUserData& player, const List<Ref<Data::CurrencyData>>& rewards);

// What waits to fly in. Whoever plays one takes it out of the queue.
std::vector<std::shared_ptr<Data::HubReward>> GetHubRewards(
    const Data::PlayerUserData& player); // Currencies, champions, heroes, artifacts.
std::vector<std::shared_ptr<Data::HubReward>> GetDungeonHubRewards(
    const Data::PlayerUserData& player); // Basic currencies only.

}
