/*
 * Runs the timed draft before a tournament between friends. A finished draft goes on to the
 * tournament, while an error, a cancelled challenge or the loss of the opponent leads to the list
 * of friends. If the screen is destroyed before either happens, the challenge is cancelled.
 * StartTournament, EndEarly and OnDestroy share isOver, so only the first of them decides the
 * outcome.
 */
#include "Tovrask.Bravadon.Controllers/Challenges/SocialArmyDraftStateController.h"

#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Controllers/Challenges/ChallengeScreens.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

// Builds the base class's arguments, so it runs before the controller's own `model` exists and
// needs a temporary one. The challenge must have TournamentParams. The timer is in milliseconds:
// 90000 gives 90 seconds.
ArmyDraftStateArgs GetDraftArgs(const Logic::ApplicationContext& application,
    const Networking::SocialChallengeData& challenge,
    std::function<void(const Ref<Data::ArmyCollectionData>&)> onContinue)
{
    const Networking::SocialTournamentParams& params = *challenge.TournamentParams;
    return {
        .StaminaTournamentParams = Logic::GetSharedStamina(params, application.Catalogs, application.Configurations),
        .Timeout = TimeSpan::FromMilliseconds(static_cast<double>(params.ArmyDraftTimerInMiliseconds)),
        .RandomSeed = Logic::GetSharedSeed(params),
        .DraftConfig = Logic::FriendlyChallengeAcceptedModel(application).GetEntry(challenge).armyDraftConfig,
        .CanReroll = false, // Both players must use the cards that they get.
        .ContinueDraftRequested = std::move(onContinue),
    };
}

}

// The base class is constructed first, so the callback captures `this` before isOver and `model`
// are initialised. It must not be called until construction has ended.
SocialArmyDraftStateController::SocialArmyDraftStateController(Controllers::Context& context,
    const Networking::SocialChallengeData& challenge, Ref<Networking::SocialProfileData> opponentProfile,
    std::string opponentSocialId)
    : ArmyDraftStateController(
          context, GetDraftArgs(context.Application, challenge, [this](const auto& draft) { StartTournament(draft); })),
      opponentSocialProfileData(std::move(opponentProfile)),
      opponentSocialId(std::move(opponentSocialId)),
      model(context.Application)
{
}

void SocialArmyDraftStateController::OnCreate()
{
    ArmyDraftStateController::OnCreate();
    Logic::SocialChallengeHandler& challenges = Context().Application.Social->Challenges;
    // Must exist before the handlers below can run, because EndEarly uses it to show a message.
    waiter.emplace(Machine());
    Listen(challenges.OnError,
        [this] { EndEarly(MessageBoxFactory::CreateCriticalErrorMessage(Context(), /*onClick=*/{})); });
    Listen(model.OnCancel, [this] { EndEarly(); });
    if (!challenges.HasActiveTournament())
        return EndEarly(); // The tournament ended while this screen was loading.

    const std::shared_ptr<Logic::SocialTournamentHandler> tournament = challenges.GetActiveTournament();
    // Kept apart from the Listen handlers, so that OnDestroy can drop these by themselves.
    opponentSubscriptions.push_back(tournament->OnOpponentForfeit(
        [this] {
            EndEarly(MessageBoxFactory::CreateSocialOpponentForfeitMessage(Context(), OpponentName(), /*onClick=*/{}));
        }));
    opponentSubscriptions.push_back(tournament->OnOpponentDisconnection(
        [this]
        {
            EndEarly(MessageBoxFactory::CreateUserSocialTournamentDisconnectedMessage(
                Context(), OpponentName(), /*onClick=*/{}));
        }));
}

void SocialArmyDraftStateController::OnDestroy()
{
    // This object still exists while the next screen opens, but must not react to the opponent any more.
    opponentSubscriptions.clear();
    waiter.reset();
    ArmyDraftStateController::OnDestroy();
    // The flag is set before the challenge is cancelled, so an OnCancel raised by that call finds
    // nothing left to do in EndEarly.
    if (!std::exchange(isOver, true))
        model.CancelChallenge(); // The player has left the draft before its end.
}

void SocialArmyDraftStateController::StartTournament(const Ref<Data::ArmyCollectionData>& draft)
{
    // A draft that finishes after EndEarly must not start a tournament that was already cancelled.
    if (std::exchange(isOver, true))
        return;

    StopListening(); // From now on, the board handles the events of the challenge.
    opponentSubscriptions.clear();
    OnStartTournament.Raise(draft);
    // The constructor's challenge is not stored, so its data is read again from the tournament,
    // which must still be active here.
    const auto challenge = Context().Application.Social->Challenges.GetActiveTournament()->GetChallengeData();
    TournamentStarter(Machine(), Context())
        .StartTournament(model.GetTournamentParameters(*challenge, draft),
            model.GetOpponent(*opponentSocialProfileData, opponentSocialId, *draft));
}

void SocialArmyDraftStateController::EndEarly(State message)
{
    if (std::exchange(isOver, true))
        return;

    model.CancelChallenge(); // Ends the tournament, even if the friend has already cancelled the challenge.
    // Runs only after the message is closed, if there is one. The challenge is cancelled by then,
    // so the friend does not depend on how long the player reads.
    const auto leave = [this] { Machine().PresentState(NewFriendListState(Context(), Id())); };
    if (message)
        waiter->Show(std::move(message), leave);
    else
        leave();
}

// Needs a loaded profile. FriendlyChallengeAcceptedHandler opens this screen only when it has one.
std::string SocialArmyDraftStateController::OpponentName() const
{
    return FlagsOf(Context()).TryGetNicknameWithFlag(
        opponentSocialProfileData->UserName, opponentSocialProfileData->CountryFlag);
}

State NewSocialArmyDraftState(Context& context, const Networking::SocialChallengeData& challenge,
    Ref<Networking::SocialProfileData> opponentProfile, std::string opponentSocialId)
{
    return std::make_shared<SocialArmyDraftStateController>(
        context, challenge, std::move(opponentProfile), std::move(opponentSocialId));
}

}
