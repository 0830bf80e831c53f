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

// If the reward consists of cards of a character that the player does not have, the player also gets the character.
void ClaimReward(Data::PlayerUserData& player, IBanker& banker, const Data::CurrencyData& reward);
void ClaimRewardAndSendGcData(
    Data::PlayerUserData& player, IBanker& banker, const Data::CurrencyData& reward, Data::RewardSource source);

// Queues a claimed reward, which then flies into the next hub. A reward is ignored if the same kind is already queued.
void EnqueueHubReward(Data::PlayerUserData& player, std::shared_ptr<Data::HubReward> reward);
std::shared_ptr<Data::HubReward> GetHubReward(const Data::CurrencyData& reward);

void EnqueueRewards(Data::PlayerUserData& player, const List<Ref<Data::CurrencyData>>& rewards);

// Return the queued rewards that have not flown into a hub yet. The caller removes a reward from the queue when its
// animation is played.
std::vector<std::shared_ptr<Data::HubReward>> GetHubRewards(
    const Data::PlayerUserData& player); // sorted: currencies, champions, heroes, artifacts
std::vector<std::shared_ptr<Data::HubReward>> GetDungeonHubRewards(
    const Data::PlayerUserData& player); // Basic currencies only.

}
