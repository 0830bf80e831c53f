#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"

#include "Base/FrameTime.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Navigation/MessageBoxContentCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHandController.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialNotificationsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::NavigationButtonType;
using enum NavigationButtonType;

namespace
{

constexpr double SecondsToSeeScreen = 1.3; // includes the half second in which the screen appears

// Returns true if an accidental tap on the battle button would do harm. Such taps happen because the "Continue" button
// of the previous screen was at the same place.
bool IsBattleTapCostly(const Context& context, const ScreenStack::StateStack& stateStack)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    const IStateBase* const root = stateStack.RootState();
    const bool isOnBoard = root && root->Id() == "TournamentState";
    const bool hasLostStage = player.Onboarding->PrologueStageAttempt > 0;
    if (isOnBoard && hasLostStage)
        return true; // The tap would repeat the lost battle with the same army.

    const IStateBase* const current = stateStack.CurrentState();
    const bool isAtHome = current && (current->Id() == "HomeState" || current->Id() == "HubRewardState");
    // In ranked mode, the tap would start a tournament that cannot be left.
    return isAtHome && Logic::IsUserInRankedMode(player, *context.Application.Catalogs.TournamentsCatalog);
}

}

NavigationController::NavigationController(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine,
    Views::NavigationUiView& uiView, const Config::NavigationConfig& config)
    : OverlayCanvasController(screenMachine, uiView),
      context(context),
      config(config),
      model(context.User, context.Application)
{
    FollowSocial(Need(context.Application.Social));
    buttonClicks = uiView.OnButtonClicked.Subscribe(this, &NavigationController::OnButtonClicked);
}

void NavigationController::FollowSocial(Logic::SocialContext& social)
{
    socialSubscriptions.clear();
    const auto follow = [this](auto& event, auto handler)
    { socialSubscriptions.push_back(event.Subscribe(std::move(handler))); };
    const auto updateButtons = [this]
    {
        ResetButtonLockedState();
        UpdateNotifications();
    };
    follow(social.SocialUser.OnUserDataInitialized, updateButtons);
    follow(social.Friends.OnFriendsListUpdate, updateButtons);
    follow(social.MessageHandler.OnConnect, updateButtons);
    follow(social.MessageHandler.OnConnectionLost, updateButtons);
    follow(social.Guilds.OnGuildInfoChanged, updateButtons);
    follow(social.Guilds.OnJoinRequestsChanged, [this] { UpdateNotifications(); });
    follow(social.SocialNotificationsHandler.OnNotificationsChanged, [this] { UpdateNotifications(); });
    follow(social.OnReplaced, [this](Logic::SocialContext& replacement) { FollowSocial(replacement); });
}

void NavigationController::OpenHomeStateOrTournament() const
{
    if (!screenMachine.PendingTransitions().empty())
        return;

    State next = NewHomeOrTournamentState(context); // decides which of the two screens is next
    const std::string nextId = next->Id();
    const bool isInFront = screenMachine.CurrentState()->Id() == nextId;
    // If another screen covers the tournament's board, the player returns to the board by closing that screen.
    const bool isCoveredBoard = nextId == "TournamentState" && screenMachine.RootState()->Id() == nextId;
    if (!isInFront && !isCoveredBoard)
        screenMachine.PresentState(std::move(next));
}

std::shared_ptr<const NavigationController::Condition> NavigationController::AddButtonActiveCondition(
    NavigationButtonType button, Condition condition)
{
    auto added = std::make_shared<const Condition>(std::move(condition));
    auto& conditions = buttonsActiveConditions[button];
    std::erase_if(conditions, [](const auto& earlier) { return earlier.expired(); });
    conditions.push_back(added);
    return added;
}

void NavigationController::ResetButtonLockedState()
{
    for (const NavigationButtonType button : {Battle, Leagues, Quest, Shop, Guild})
        UiView().SetButtonLocked(button, !IsOpen(button));
}

void NavigationController::UpdateNotifications()
{
    // The guild's notification depends on the seen invitations and requests. First, outdated entries are removed.
    Logic::GuildsHandler& guilds = context.Application.Social->Guilds;
    guilds.UpdateGuildSeenIncomingInvites();
    guilds.UpdateGuildSeenJoinRequests();

    const Views::NavigationUiView& view = UiView();
    view.GetButton(Quest).SetNotification(IsOpen(Quest) && model.IsQuestNotificationActive());
    view.GetButton(Shop).SetNotification(IsOpen(Shop) && model.IsShopNotificationActive());
    view.GetButton(Leagues).SetNotification(IsOpen(Leagues) && model.IsLeagueNotificationActive());
    view.GetButton(Guild).SetNotification(IsOpen(Guild) && model.IsGuildNotificationActive());
}

void NavigationController::UpdateState(const Data::NavigationalSettings& settings)
{
    UiView().SetVisibility(!settings.HideNavigationBar);
    if (settings.HideNavigationBar)
        return;

    WhenThereIsTime(*this, [this] { UpdateNotifications(); });
    UiView().Animate(settings.SelectedNavigation);
}

void NavigationController::TryShowTooltipNotifications()
{
    const Localizer& localizer = Localizer::Instance();
    if (model.ShouldShowQuestNotification())
    {
        model.SetQuestNotificationTooltipShown();
        UiView().ShowNotificationTooltip(Quest, localizer.GetText(config.questCompletedText));
    }
    else if (model.ShouldShowShopNotificationTooltip())
    {
        model.SetShopNotificationTooltipShown();
        UiView().ShowNotificationTooltip(Shop, localizer.GetText(config.dailyChestAvailableText));
    }
}

void NavigationController::StartButtonClickHint(float delaySeconds)
{
    Need(context.TutorialHandController).ShowClickHint(&UiView().StartButtonHintPosition(), delaySeconds);
}

void NavigationController::OnCurrentStateWillChange(const ScreenStack::StateStack&, IStateBase*)
{
    UiView().HideAllNotificationTooltips();
}

void NavigationController::OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, IStateBase*)
{
    // The quest button has a special picture for the premium battle pass, and the shop button for new offers.
    const auto& battlePass = context.User.CurrentPlayer()->BattlePass;
    UiView().GetButton(Quest).SetSpecialIcon(battlePass && battlePass->HasPremium);
    UiView().GetButton(Shop).SetSpecialIcon(model.IsShopNotificationActive());
    if (const IStateBase* const root = stateStack.RootState())
    {
        UpdateBattleButtonText(*root);
        UiView().SetBelowBoard(root->Id() == "TournamentState");
    }
    UiView().GetButton(Battle).SetCostly(IsBattleTapCostly(context, stateStack), SecondsToSeeScreen);
    ResetButtonLockedState();
    UpdateState(FollowScreens(stateStack, &StateControllerBase::NavigationalSettings)
                    .value_or(Data::NavigationalSettings{.HideNavigationBar = true}));
}

bool NavigationController::IsIntroduced(NavigationButtonType button) const
{
    const Logic::OnboardingContext& onboarding = context.Application.OnboardingContext;
    const bool isTutorialDone = context.User.CurrentPlayer()->Onboarding->IsInitialTutorialDone();
    switch (button)
    {
    case Quest:
        return onboarding.WasQuestsIntroduced() || onboarding.WasRewardTrackIntroduced();
    case Shop:
        return isTutorialDone && onboarding.WasShopIntroduced();
    case Battle:
        return true;
    case Guild:
        return isTutorialDone && onboarding.WasGuildsIntroduced();
    case Leagues:
        return onboarding.WasLeaguesMapIntroduced();
    }
    throw ArgumentOutOfRangeException("button");
}

bool NavigationController::IsOpen(NavigationButtonType button) const
{
    if (!IsIntroduced(button))
        return false;
    if (button == Guild && !context.Application.Social->AreGuildsAvailable())
        return false;

    const auto conditions = buttonsActiveConditions.find(button);
    if (conditions == buttonsActiveConditions.end())
        return true;

    return std::ranges::all_of(conditions->second,
        [](const std::weak_ptr<const Condition>& added)
        {
            const auto condition = added.lock();
            return !condition || (*condition)(); // null after the owner has removed the condition
        });
}

void NavigationController::UpdateBattleButtonText(const IStateBase& root)
{
    if (root.Id() == "TournamentState")
        UiView().SetBattleButtonText(Localizer::Instance().GetText(config.battleButtonLocalizationKey));
    else if (root.Id() == "HomeState")
        UiView().SetBattleButtonText(Localizer::Instance().GetText(config.enterButtonLocalizationKey));
}

// A screen's own action also runs for a locked button, so that it can explain why the button is locked.
void NavigationController::OnButtonClicked(NavigationButtonType button)
{
    auto& current = Need(As<StateControllerBase>(screenMachine.CurrentState()));
    const auto settings = current.NavigationalSettings();
    if (settings && settings->CustomNavigationActions.contains(button))
        settings->CustomNavigationActions.at(button)();
    else if (screenMachine.PendingTransitions().empty() && UiView().IsButtonInteractable(button))
        RunDefaultAction(button, current.Id());
}

void NavigationController::RunDefaultAction(NavigationButtonType button, const std::string& currentStateId)
{
    const auto goTo = [&](const std::string& id)
    {
        if (id != currentStateId)
            GoTo(context, screenMachine, {id});
    };
    switch (button)
    {
    case Quest:
        return goTo(model.GetNextQuestScreen(currentStateId));
    case Shop:
        return goTo(model.TakeNextShopScreen(currentStateId));
    case Battle:
        return OpenHomeStateOrTournament();
    case Guild:
        return GoTo(context, screenMachine, {"GuildHubState"}); // In the guild hub itself, this opens the chat.
    case Leagues:
        return goTo("LeaguesMapState");
    }
}

}
