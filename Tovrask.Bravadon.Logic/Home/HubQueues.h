#pragma once

#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

// Rewards, speeches and new champions wait in the player until a hub has shown them.
namespace Tovrask::Bravadon::Logic
{
inline void DequeueHubReward(Data::PlayerUserData& player, const Data::HubReward& reward)
{
    std::erase_if(player.HubRewardQueue, [&](const auto& queued) { return queued.get() == &reward; });
}

inline void DequeueNewChampion(Data::PlayerUserData& player, const std::string& championId)
{
    std::erase(player.NewChampionsQueue, championId);
}

// In their order; the queue is empty afterwards.
inline List<Ref<Data::ScheduledSpeechData>> DequeueAllSpeechDialog(Data::PlayerUserData& player)
{
    return std::exchange(player.SpeechDialogQueue, {});
}

inline std::vector<std::string> DequeueAllNewChampions(Data::PlayerUserData& player)
{
    return std::exchange(player.NewChampionsQueue, {});
}

inline void ResetHintsShown(Data::PlayerUserData& player) { player.BattleHubHintsShown = 0; }
}
