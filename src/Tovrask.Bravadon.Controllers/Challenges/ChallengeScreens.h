#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Controllers
{

struct FriendlyChallengeSelectionStateArgs
{
    Ref<Networking::SocialUserData> FriendSocialUserData;
    std::string FriendUserNameWithFlag;
};

struct FriendlyChallengeSettingsStateArgs
{
    std::string OpenedChallengeCatalogId;
    Ref<Networking::SocialUserData> FriendSocialUserData;
};

struct FriendlyChallengeSentStateArgs
{
    Ref<Networking::SocialUserData> FriendSocialUserData;
    Ref<Networking::SocialTournamentParams> TournamentParams;
    bool DebugMode = false; // If true, the challenge is not sent.
};

// The screens of the challenger, in the order in which they open.
State NewFriendlyChallengeSelectionState(Context& context, FriendlyChallengeSelectionStateArgs args);
State NewFriendlyChallengeSettingsState(Context& context, FriendlyChallengeSettingsStateArgs args);
State NewFriendlyChallengeSentState(Context& context, FriendlyChallengeSentStateArgs args);
State NewSocialArmyDraftState(Context& context, const Networking::SocialChallengeData& challenge,
    Ref<Networking::SocialProfileData> opponentProfile, std::string opponentSocialId);

State NewFriendlyChallengeRequestState(Context& context, Ref<Networking::SocialChallengeData> challenge);

}
