#include "Tovrask.Bravadon.BackendConfigs/Social/SocialConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(FriendReferralsConfig, Record,
    FIELD(Enabled, "e"),
    FIELD(RewardsAmounts, "r"))

RECORD(FriendlyChallengesConfig, Record,
    FIELD(CreativeId, "c"),
    FIELD(RoundNumberPregameSettings, "r"),
    FIELD(DraftedChampionsNumberPregameSettings, "d"))

RECORD(SocialConfig, Record,
    FIELD(FriendReferralsConfig, "f"),
    FIELD(FriendlyChallenges, "fr"))

}
