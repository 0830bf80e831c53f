#include "Tovrask.Bravadon.Config/Profile/ProfileStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerProfileStatsStateController.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/AppVersions.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using enum Logic::PlayerProfileHeaderMode;

// Shows the buttons for what the player can do on another player's profile.
void PlayerProfileStatsStateController::SetUpActions()
{
    Actions.emplace(Context().User, Context().Application, Model.PlayerProfileData());
    ListenToFriendButtons();
    ListenToGuildChanges();
    ListenToGuildButtons();
    UpdateActionButtons();
}

void PlayerProfileStatsStateController::UpdateActionButtons()
{
    const Config::PlayerProfileStatsStateConfig& config = StateConfig();
    const auto text = [](const std::string& key) { return Tovrask::Localization::Localizer::Instance().GetText(key); };
    Views::PlayerProfileActionsViewData data{
        .ShowInvite = Actions->ShouldShowInviteButton(),
        .IsInvited = Actions->IsUserAlreadyInvited(),
        .ShowKick = Actions->ShouldShowKickButton(),
        .ShowJoinRequest = Actions->ShouldShowJoinRequestManagement(),
        // True if the shown player has too few prestige points to join a guild.
        .ShowGuildsLocked = !Actions->DoesUserHaveGuildsUnlocked() && !Actions->HasGuild(),
    };
    switch (Actions->Mode())
    {
    case AwaitingFriendRequest:
        data.GreenButtonText = text(config.acceptFriendRequestLocalizationKey);
        data.BeigeButtonText = text(config.denyFriendRequestLocalizationKey);
        break;
    case Friend:
        data.OrangeButtonText = text(config.removeFriendLocalizationKey);
        break;
    case Nothing:
        data.GreenButtonText = text(config.addFriendLocalizationKey);
        break;
    case FriendRequestSent:
        data.OrangeButtonText = text(config.cancelFriendRequestLocalizationKey);
        break;
    }
    UiView().Actions().SetUp(data);
}

void PlayerProfileStatsStateController::ListenToFriendButtons()
{
    const auto addAction = [this](Event<>& click, std::function<void()> act)
    {
        Listen(click,
            [this, act]
            {
                LockSocialButtons();
                if (RequireConnection(Context()))
                    act();
            });
    };
    Views::PlayerProfileActionsUiView& view = UiView().Actions();
    addAction(view.OnGreenButtonClicked(),
        [this]
        {
            if (Actions->Mode() == Nothing) // no friendship and no request yet
                Actions->SendFriendRequest();
            else
                Actions->AcceptFriendRequest();
        });
    addAction(view.OnBeigeButtonClicked(), [this] { AskToRemoveFriendOrDenyRequest(); });
    addAction(view.OnOrangeButtonClicked(),
        [this]
        {
            if (Actions->Mode() == Friend)
                AskToRemoveFriendOrDenyRequest();
            else
                Actions->CancelFriendRequest();
        });
    Listen(Actions->OnRequestHeaderRefresh, &PlayerProfileStatsStateController::UpdateActionButtons);
    Listen(Actions->OnRequestPresentFriendsListFullMessage,
        [this] { PushState(MessageBoxFactory::CreateFriendLimitReachedMessage(Context())); });
}

void PlayerProfileStatsStateController::ListenToGuildChanges()
{
    isInOwnGuild = Actions->IsSocialUserGuildMember();
    Listen(Guilds().OnGuildInfoChanged, &PlayerProfileStatsStateController::OnOwnGuildChanged);
    // After each of these actions, other buttons are needed.
    Listen(OnInviteActionSent, &PlayerProfileStatsStateController::UpdateActionButtons);
    Listen(OnInviteCancelSent, &PlayerProfileStatsStateController::UpdateActionButtons);
    Listen(OnPlayerKicked, &PlayerProfileStatsStateController::UpdateActionButtons);
    Listen(OnGuildRequestAccepted, &PlayerProfileStatsStateController::UpdateActionButtons);
    Listen(OnGuildRequestDenied, &PlayerProfileStatsStateController::UpdateActionButtons);
}

void PlayerProfileStatsStateController::OnOwnGuildChanged()
{
    UpdateActionButtons();
    const bool wasInOwnGuild = isInOwnGuild;
    isInOwnGuild = Actions->IsSocialUserGuildMember();
    if (isInOwnGuild != wasInOwnGuild) // The shown player has joined or left the guild.
        Spawn(UpdateGuild());
}

void PlayerProfileStatsStateController::ListenToGuildButtons()
{
    Views::PlayerProfileActionsUiView& view = UiView().Actions();
    Listen(view.OnInviteButtonClicked(), &PlayerProfileStatsStateController::InviteToGuild);
    Listen(view.OnCancelInviteButtonClicked(), &PlayerProfileStatsStateController::CancelGuildInvite);
    Listen(view.OnAcceptButtonClicked(), &PlayerProfileStatsStateController::AcceptGuildRequest);
    Listen(view.OnDeclineButtonClicked(), &PlayerProfileStatsStateController::AskToDenyGuildRequest);
    Listen(view.OnKickButtonClicked(), &PlayerProfileStatsStateController::AskToKickFromGuild);
}

Logic::GuildsHandler& PlayerProfileStatsStateController::Guilds() const { return Context().Application.Social->Guilds; }

Task<> PlayerProfileStatsStateController::UpdateGuild()
{
    const auto result = co_await Model.GetSocialProfileData(); // also stores the new profile in the model
    if (!result.IsSuccess())
        co_return; // The profile still shows the old guild.

    ShowGuild();
    UpdateActionButtons();
}

// After a tap, another button appears in the same place. A second tap must not undo the first.
void PlayerProfileStatsStateController::LockSocialButtons()
{
    UiView().Actions().SetSocialButtonsEnabled(false);
    StateTimerFactory().After(StateConfig().socialButtonDisableTime, TimerBehaviourOnBackground::Tick,
        [this] { UiView().Actions().SetSocialButtonsEnabled(true); });
}

void PlayerProfileStatsStateController::AskToRemoveFriendOrDenyRequest()
{
    PushState(NewRemoveFriendPopupState(
        Context(), Actions->GetRemoveFriendData(GetNameWithFlag()), [this] { Actions->HandleFriendRemoved(); }));
}

void PlayerProfileStatsStateController::InviteToGuild()
{
    if (!Logic::SupportsGuildInvite(Model.PlayerProfileData().AppVersion))
        return PushState(MessageBoxFactory::CreateFriendMismatchVersionMessage(Context()));

    LockSocialButtons();
    Ask(Guilds().InvitePlayer(Model.SocialId), [this](const auto&) { OnInviteActionSent.Raise(); },
        {.ShowSpinner = false});
}

void PlayerProfileStatsStateController::CancelGuildInvite()
{
    LockSocialButtons();
    Ask(Guilds().CancelInviteRequest(Model.SocialId), [this](const auto&) { OnInviteCancelSent.Raise(); },
        {.ShowSpinner = false});
}

void PlayerProfileStatsStateController::AcceptGuildRequest()
{
    Ask(Guilds().AcceptJoinRequest(Model.SocialId), [this](const auto&) { OnGuildRequestAccepted.Raise(); });
}

void PlayerProfileStatsStateController::AskToDenyGuildRequest()
{
    const auto deny = [this]
    { SendConfirmedRequest(Guilds().RejectJoinRequests({Model.SocialId}), OnGuildRequestDenied); };
    PushState(MessageBoxFactory::CreateRejectGuildJoinRequestMessage(Context(), GetNameWithFlag(), deny));
}

void PlayerProfileStatsStateController::AskToKickFromGuild()
{
    const auto kick = [this] { SendConfirmedRequest(Guilds().KickMember(Model.SocialId), OnPlayerKicked); };
    PushState(
        MessageBoxFactory::OpenKickPlayerFromGuildConfirmationMessage(Context(), Model.PlayerProfileData().Name, kick));
}

// Sends a request while the confirmation box is still open. The box closes if the request succeeds, and stays open if
// it fails.
void PlayerProfileStatsStateController::SendConfirmedRequest(
    Task<Logic::ApiCallResult<>> request, const Event<>& success)
{
    Ask(std::move(request),
        [this, &success](const auto&)
        {
            success.Raise();
            if (Machine().CurrentState() != this)
                Machine().CurrentState()->PopState();
        });
}

std::string PlayerProfileStatsStateController::GetNameWithFlag() const
{
    const Logic::PlayerProfileData& profile = Model.PlayerProfileData();
    return FlagsOf(Context()).TryGetNicknameWithFlag(profile.Name, profile.CountryCode);
}

}
