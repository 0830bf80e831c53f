#pragma once

#include "Tovrask.Bravadon.Controllers/Armies/ArmyDraftStateController.h"
#include "Tovrask.Bravadon.Controllers/Challenges/ScreenWaiter.h"
#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"

namespace Tovrask::Bravadon::Controllers
{

// The draft of a tournament between friends. Both players get the same cards, and their time is limited.
class SocialArmyDraftStateController : public ArmyDraftStateController
{
public:
    SocialArmyDraftStateController(Controllers::Context& context, const Networking::SocialChallengeData& challenge,
        Ref<Networking::SocialProfileData> opponentProfile, std::string opponentSocialId);

    Event<Ref<Data::ArmyCollectionData>> OnStartTournament;

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void StartTournament(const Ref<Data::ArmyCollectionData>& draft);
    void EndEarly(State message = nullptr); // shows the message, if there is one, and then the list of friends
    std::string OpponentName() const;

    const Ref<Networking::SocialProfileData> opponentSocialProfileData;
    const std::string opponentSocialId;
    Logic::FriendlyChallengeAcceptedModel model;
    std::optional<ScreenWaiter> waiter;
    Subscriptions opponentSubscriptions;
    bool isOver = false;
};

}
