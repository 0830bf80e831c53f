#include "Tovrask.Bravadon.Data/Social/SocialData.h"

#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(SocialNotificationsData, Record,
    FIELD(HasSeenSocialFeatureNotification),
    FIELD(ShouldShowFriendListNotification),
    FIELD(ShouldShowRequestsNotification),
    FIELD(ProcessedFriendInvitations),
    FIELD(ProcessedFriendRequests),
    FIELD(ProcessedFriends))

RECORD(SocialData, Record,
    FIELD(FriendReferralsClaimed),
    FIELD(SocialNotifications),
    FIELD(ProcessedFriendReferralIds),
    FIELD(FriendlyChallengesTutorialTooltipShown),
    FIELD(StaminaTutorialShown),
    FIELD(StaminaTutorialInFirstSocialTournamentShown),
    FIELD(CurrentOpponent),
    FIELD(RecentOpponentsSocialIds),
    FIELD(Guilds))

SocialData::SocialData() : Guilds(New<GuildsData>()) {}

}
