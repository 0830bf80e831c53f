#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct FriendReferralsConfig : Record
{
    bool Enabled = false;
    List<int> RewardsAmounts; // for the first friend, the second friend and so on
    RECORD_TYPE
};

// The options that a challenger can choose from.
struct FriendlyChallengesConfig : Record
{
    std::string CreativeId;
    List<int> RoundNumberPregameSettings;
    List<int> DraftedChampionsNumberPregameSettings;
    RECORD_TYPE
};

struct SocialConfig : Record
{
    Ref<BackendConfigs::FriendReferralsConfig> FriendReferralsConfig;
    List<Ref<FriendlyChallengesConfig>> FriendlyChallenges;
    RECORD_TYPE
};

}
