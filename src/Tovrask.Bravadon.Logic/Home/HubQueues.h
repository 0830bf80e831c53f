#pragma once

#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

// Rewards, speeches and new champions are queued in the player's data until a screen has shown them.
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

// If `stateId` is empty, the dialog appears on the next screen that shows dialogs.
inline void EnqueueSpeechDialog(Data::PlayerUserData& player, std::string dialogId, std::string stateId)
{
    const auto speech = New<Data::ScheduledSpeechData>();
    speech->SpeechDialogId = std::move(dialogId);
    speech->StateId = std::move(stateId);
    player.SpeechDialogQueue.Add(speech);
}

// Returns the dialogs in the order of the queue, and empties the queue.
inline List<Ref<Data::ScheduledSpeechData>> DequeueAllSpeechDialog(Data::PlayerUserData& player)
{
    return std::exchange(player.SpeechDialogQueue, {});
}

inline void ResetHintsShown(Data::PlayerUserData& player) { player.BattleHubHintsShown = 0; }

}
