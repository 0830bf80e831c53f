#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct CurrencyData;

// A step of the rewards for referred friends.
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
    bool IsChampionCountRow = false; // Else it chooses the number of rounds.
};

struct BalancedSettingsSelectionData
{
    std::vector<FriendlyChallengeSettingsSelectionRowData> SettingsData;
};

}
