#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct CurrencyData;

// One of the rewards for inviting friends.
struct FriendReferralCellData
{
    bool RewardClaimed = false;
    bool ReadyToClaim = false;
    Ref<CurrencyData> CurrencyReward;
};

struct FriendlyChallengeSettingsSelectionRowData
{
    std::string Title;
    std::vector<int> SettingsOptions;
    // true if the row sets the number of champions, false if it sets the number of rounds
    bool IsChampionCountRow = false;
};

struct BalancedSettingsSelectionData
{
    std::vector<FriendlyChallengeSettingsSelectionRowData> SettingsData;
};

}
