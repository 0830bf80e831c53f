/*
 * Defines the stored social state, with notification progress, guild data and accepted invites in
 * records of their own. Processed items are kept as lists of strings, so membership in a list
 * marks an item as handled.
 */
#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct GuildsDocument;

struct SocialNotificationsDocument : Record
{
    bool HasSeenSocialFeatureNotification = false;
    bool ShouldShowFriendListNotification = false;
    bool ShouldShowRequestsNotification = false;
    List<std::string> ProcessedFriendInvitations;
    List<std::string> ProcessedFriendRequests;
    List<std::string> ProcessedFriends;
    RECORD_TYPE
};

// Saved by versions before 1.3. No code reads it any more.
struct SocialAcceptedInviteDocument : Record
{
    std::string Name;
    std::string SocialId;
    RECORD_TYPE
};

struct SocialDocument : Record
{
    int FriendReferralsClaimed = 0;
    Ref<SocialNotificationsDocument> SocialNotifications;
    List<std::string> ProcessedFriendReferralIds;
    // Unlike the two stamina tutorial flags below, this is a list of strings, so it can record
    // several tooltips separately.
    List<std::string> FriendlyChallengesTutorialTooltipShown;
    bool StaminaTutorialShown = false;
    bool StaminaTutorialInFirstSocialTournamentShown = false;
    std::string CurrentOpponent;
    List<std::string> RecentOpponentsSocialIds;
    Ref<GuildsDocument> Guilds;
    List<Ref<SocialAcceptedInviteDocument>> PendingAcceptedInvites;
    RECORD_TYPE
};

}
