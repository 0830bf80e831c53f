#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct GuildsData;

struct SocialNotificationsData : Record
{
    bool HasSeenSocialFeatureNotification = false;
    bool ShouldShowFriendListNotification = false;
    bool ShouldShowRequestsNotification = false;
    List<std::string> ProcessedFriendInvitations;
    List<std::string> ProcessedFriendRequests;
    List<std::string> ProcessedFriends;
    RECORD_TYPE
};

// When a friend may be challenged again.
struct FriendlyChallengeRequestCooldownData
{
    std::string FriendSocialId;
    std::optional<DateTime> CooldownFinishTime;
};

struct SocialData : Record
{
    int FriendReferralsClaimed = 0;
    Ref<SocialNotificationsData> SocialNotifications = New<SocialNotificationsData>();
    List<std::string> ProcessedFriendReferralIds;
    List<std::string> FriendlyChallengesTutorialTooltipShown;
    bool StaminaTutorialShown = false;
    bool StaminaTutorialInFirstSocialTournamentShown = false;
    std::string CurrentOpponent; // a social id
    List<std::string> RecentOpponentsSocialIds;
    Ref<GuildsData> Guilds;
    RECORD_TYPE

    std::vector<FriendlyChallengeRequestCooldownData> FriendlyChallengeCooldowns; // not saved

    SocialData();
};

// The data about another player that analytics events contain.
struct SocialUserAnalyticsData
{
    std::string SocialId;
    std::string Name;
    std::string Flag;
    int TrophiesCount = 0;
};

}
