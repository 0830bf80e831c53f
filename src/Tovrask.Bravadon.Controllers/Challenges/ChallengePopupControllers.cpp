#include "Tovrask.Bravadon.Controllers/Challenges/ChallengePopupControllers.h"

#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Social/UserRows.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using Tovrask::Localization::Localizer;

// ---- Sent ----

FriendlyChallengeSentStateController::FriendlyChallengeSentStateController(
    Controllers::Context& context, FriendlyChallengeSentStateArgs args)
    : StateController(context, "FriendlyChallengeSentState", ScreenType::Transparent),
      StateArgs(std::move(args)),
      model(context.User, context.Application, StateArgs.FriendSocialUserData->SocialId, StateArgs.TournamentParams)
{
}

void FriendlyChallengeSentStateController::OnCreate()
{
    StateController::OnCreate();
    // The challenge is sent first, because the handler reads the pending challenge. The answer comes in a later frame,
    // so the handler does not miss the answer.
    if (!StateArgs.DebugMode && RequireConnection(Context()))
        model.SendFriendlyChallengeRequest();
    FriendlyChallengeAcceptedHandler.emplace(Machine(), Context(), *this);
    const Networking::SocialUserData& other = *StateArgs.FriendSocialUserData;
    FriendlyChallengeAcceptedHandler->SetOpponentSocialProfileData(other.ProfileData, other.SocialId);

    UiView().Setup(GetViewData());
    stopwatch.emplace(UiView().TimerUiView(), StateTimerFactory().GetTimerFactory(TimerBehaviourOnBackground::Tick));
    Listen(UiView().OnCancelButtonClicked(), &FriendlyChallengeSentStateController::CancelFriendlyChallenge);
    Listen(Context().Application.Social->Challenges.OnDeniedRequest,
        &FriendlyChallengeSentStateController::ShowRequestDeniedPopup);
}

void FriendlyChallengeSentStateController::OnDestroy()
{
    stopwatch.reset();
    if (FriendlyChallengeAcceptedHandler)
        FriendlyChallengeAcceptedHandler->EndChallenge();
    FriendlyChallengeAcceptedHandler.reset();
    StateController::OnDestroy();
}

void FriendlyChallengeSentStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    if (StateArgs.DebugMode)
        return; // No challenge was sent, so the popup stays open.

    if (!Context().Application.Social->IsSocialAvailable())
        return FriendlyChallengeAcceptedHandler->Close();
    // The friend may have accepted while another screen was in front.
    if (FriendlyChallengeAcceptedHandler->TryStartDraft())
        return;
    if (!model.IsChallengeActive())
        FriendlyChallengeAcceptedHandler->Close();
}

Views::FriendlyChallengeSentViewData FriendlyChallengeSentStateController::GetViewData()
{
    const UserRows users(Context(), *this, AssetFactory());
    const Data::SocialUserCellViewData player = users.DescribeCurrentPlayer(/*guildName=*/"");
    const Data::SocialUserCellViewData other = users.Describe(*StateArgs.FriendSocialUserData);
    return {
        .TitleText = model.GetTitleText(),
        .UserAvatarNameData = {player.PlayerAvatarViewData, player.UserNameWithFlag},
        .FriendAvatarNameData = {other.PlayerAvatarViewData, other.UserNameWithFlag},
        .ShowTournamentPauseFooter = Context().User.CurrentPlayer()->IsInTournament(),
    };
}

void FriendlyChallengeSentStateController::CancelFriendlyChallenge()
{
    OnCancelFriendlyChallenge.Raise();
    FriendlyChallengeAcceptedHandler->Close();
}

void FriendlyChallengeSentStateController::ShowRequestDeniedPopup()
{
    OnDeniedRequest.Raise();
    model.CreateChallengeCooldownForFriend();
    FriendlyChallengeAcceptedHandler->Close(MessageBoxFactory::CreateFriendlyChallengeDeclinedMessage(Context()));
}

// ---- Received ----

FriendlyChallengeRequestStateController::FriendlyChallengeRequestStateController(
    Controllers::Context& context, Ref<Networking::SocialChallengeData> challenge)
    : SocialStateController(context, "FriendlyChallengeRequestState", ScreenType::Transparent),
      Model(context.Application, std::move(challenge))
{
}

void FriendlyChallengeRequestStateController::OnCreate()
{
    SocialStateController::OnCreate();
    FriendlyChallengeAcceptedHandler.emplace(Machine(), Context(), *this);
    Listen(UiView().OnDeclineButtonClicked(), &FriendlyChallengeRequestStateController::DeclineRequest);
    Listen(UiView().OnConfirmButtonClicked(),
        [this]
        {
            UiView().SetLoaderActive(true);
            Model.AcceptChallengeRequest();
        });
    Spawn(LoadInitiatorPlayerProfile());
}

void FriendlyChallengeRequestStateController::OnDestroy()
{
    SocialStateController::OnDestroy();
    if (FriendlyChallengeAcceptedHandler)
        FriendlyChallengeAcceptedHandler->EndChallenge();
    FriendlyChallengeAcceptedHandler.reset();
}

void FriendlyChallengeRequestStateController::OnBringToFront()
{
    SocialStateController::OnBringToFront();
    if (!Model.IsChallengeActive() || !Context().Application.Social->IsSocialAvailable())
        FriendlyChallengeAcceptedHandler->Close();
}

// When the profile is loaded, the popup shows the challenge. If loading fails, the challenge is declined.
Task<> FriendlyChallengeRequestStateController::LoadInitiatorPlayerProfile()
{
    UiView().SetLoaderActive(true);
    const auto result =
        co_await ExecuteApiCallRequest(Model.GetSocialProfileData(), {.ShowSpinner = false, .HandleErrors = false});
    const Config::FriendlyChallengeCatalogEntry* const entry = Model.GetFriendlyChallengeEntry();
    if (!result.Response || !entry) // `entry` is null if this game does not offer the friend's challenge.
    {
        Model.DeclineChallengeRequest();
        co_return FriendlyChallengeAcceptedHandler->Close();
    }

    Model.InitiatorSocialProfileData = result.Response;
    FriendlyChallengeAcceptedHandler->SetOpponentSocialProfileData(
        result.Response, Model.SocialChallengeData->InitiatorSocialId);
    // The player may already have accepted an earlier request, before this request replaced it.
    if (!FriendlyChallengeAcceptedHandler->TryStartDraft())
        ShowChallenge(*entry);
}

void FriendlyChallengeRequestStateController::ShowChallenge(const Config::FriendlyChallengeCatalogEntry& entry)
{
    const Localizer& localizer = Localizer::Instance();
    const Networking::SocialProfileData& initiator = *Model.InitiatorSocialProfileData;
    const std::string name = FlagsOf(Context()).TryGetNicknameWithFlag(initiator.UserName, initiator.CountryFlag);
    UiView().SetLoaderActive(false);
    UiView().UpdateView({
        .DescriptionText = localizer.GetText("social.challenge_received.description", name),
        .ChallengeTitleText = localizer.GetText(entry.titleLocalizationKey),
        .ChallengeSettingsText = Model.GetChallengeSettings(),
        .ChallengeSprite = AssetFactory()
                               .Load<Config::FriendlyChallengeViewConfig>(entry.friendlyChallengeViewConfig)
                               .mainGameModeSprite,
        .ShowTournamentTexts = Context().User.CurrentPlayer()->IsInTournament(),
    });
}

void FriendlyChallengeRequestStateController::DeclineRequest()
{
    // If the tournament is already active, it is too late to decline, because its draft is about to open.
    if (Context().Application.Social->Challenges.HasActiveTournament())
        return;

    Model.DeclineChallengeRequest();
    FriendlyChallengeAcceptedHandler->Close();
}

State NewFriendlyChallengeSentState(Context& context, FriendlyChallengeSentStateArgs args)
{
    return std::make_shared<FriendlyChallengeSentStateController>(context, std::move(args));
}

State NewFriendlyChallengeRequestState(Context& context, Ref<Networking::SocialChallengeData> challenge)
{
    return std::make_shared<FriendlyChallengeRequestStateController>(context, std::move(challenge));
}

// This schedule entry uses the id "RestoreState", which belongs to another screen. If the configuration limits how
// often that screen opens automatically, the limit also applies to this popup.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewFriendlyChallengeRequestAutoOpen(
    Context& context, ScreenStack::ScreenMachine& screenMachine)
{
    Logic::SocialContext& social = Need(context.Application.Social);
    const auto isChallenged = [&social]
    {
        const auto& pending = social.Challenges.GetPendingChallengeRequest();
        return pending && pending->InitiatorSocialId != social.SocialUser.GetUserSocialId() &&
               !social.Challenges.HasActiveTournament() && social.IsSocialAvailable();
    };
    const auto show = [&context, &screenMachine, &social, isChallenged]
    {
        if (isChallenged())
            Need(screenMachine.CurrentState())
                .PushState(NewFriendlyChallengeRequestState(context, social.Challenges.GetPendingChallengeRequest()));
    };
    return std::make_shared<EventBasedAutoOpen>(
        screenMachine, social.Challenges.OnReceivedChallengeRequest, "RestoreState", isChallenged, show);
}

}
