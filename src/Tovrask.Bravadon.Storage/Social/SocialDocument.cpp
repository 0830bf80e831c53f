/*
 * Maps social state to short JSON keys: notification progress, tutorial flags, opponents, guilds
 * and accepted invites, with nested records for the larger groups.
 */
#include "Tovrask.Bravadon.Storage/Social/SocialDocument.h"

#include "Tovrask.Bravadon.Storage/Guilds/GuildsDocument.h"

namespace Tovrask::Bravadon::Storage
{

// The keys "pFI", "pFR" and "pF" name lists of the same type, so swapping two of them would still
// compile but load ids into the wrong list.
RECORD(SocialNotificationsDocument, Record,
    FIELD(HasSeenSocialFeatureNotification, "hSSFN"),
    FIELD(ShouldShowFriendListNotification, "sSFLN"),
    FIELD(ShouldShowRequestsNotification, "sSRN"),
    FIELD(ProcessedFriendInvitations, "pFI"),
    FIELD(ProcessedFriendRequests, "pFR"),
    FIELD(ProcessedFriends, "pF"))

RECORD(SocialAcceptedInviteDocument, Record,
    FIELD(Name, "n"),
    FIELD(SocialId, "sId"))

RECORD(SocialDocument, Record,
    FIELD(FriendReferralsClaimed, "fRc"),
    FIELD(SocialNotifications, "sN"),
    FIELD(ProcessedFriendReferralIds, "pFRI"),
    FIELD(FriendlyChallengesTutorialTooltipShown, "fCTTS"),
    FIELD(StaminaTutorialShown, "sTS"),
    FIELD(StaminaTutorialInFirstSocialTournamentShown, "sTFSTS"),
    LOCAL(CurrentOpponent, "cO"),
    FIELD(RecentOpponentsSocialIds, "rOSIs"),
    FIELD(Guilds, "gd"),
    FIELD(PendingAcceptedInvites, "pAI"))

}
