#include "Tovrask.Bravadon.Controllers/MessageBoxes/TroubleMessenger.h"

#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Button = Data::MessageButtonData;
using enum Button::ButtonType;

namespace
{

std::shared_ptr<IStateBase> CreateMessage(Context& context, const MessageBoxStateArgs& args)
{
    return std::make_shared<MessageBoxStateController>(args, context, MessageBoxType::Trouble);
}

std::shared_ptr<IStateBase> CreateNotice(Context& context, const std::string& key)
{
    return CreateMessage(context,
        {
            .HeaderKey = key + ".header",
            .MessageKey = key + ".message",
            .MainButtonData = Button{.TextKey = key + ".button", .Type = Green},
            .TransparentBackground = true,
        });
}

// The button does not close the message, because there is no screen below. The action opens another screen instead.
Button ExitButton(std::string textKey, Button::ButtonType type, std::function<void()> action)
{
    return {.TextKey = std::move(textKey), .Type = type, .OnClick = std::move(action), .PopStateOnButtonAction = false};
}

// Warnings appear only on these two screens, because these screens wait for the player. Some other screens continue by
// themselves, and a message would stop them.
bool WaitsForThePlayer(const IStateBase& state) { return state.Id() == "HomeState" || state.Id() == "TournamentState"; }

// The player can leave every screen that shows the navigation bar. During the start, there is no bar yet.
bool CanLeave(const Context& context, const ScreenStack::ScreenMachine& screenMachine)
{
    return !screenMachine.TouchLocker.IsLocked() && context.NavigationController &&
           context.NavigationController->UiView().IsNavigationBarVisible();
}

}

TroubleMessenger::TroubleMessenger(Context& context, ScreenStack::ScreenMachine& screenMachine)
    : context(context), screenMachine(screenMachine)
{
    subscriptions.push_back(context.Application.Players.OnSaveFailed.Subscribe(this, &TroubleMessenger::OnSaveFailed));
    subscriptions.push_back(
        context.Application.Players.OnSaved.Subscribe([this] { hasSaveFailed = hasWarned = false; }));
    subscriptions.push_back(screenMachine.OnStateFailed.Subscribe(this, &TroubleMessenger::OnStateFailed));
    screenMachine.TransitionDelegates.Add(this);
}

TroubleMessenger::~TroubleMessenger() { screenMachine.TransitionDelegates.Remove(this); }

std::shared_ptr<IStateBase> TroubleMessenger::CreateSaveLostMessage(Context& context)
{
    return CreateNotice(context, "trouble.save_lost");
}

std::shared_ptr<IStateBase> TroubleMessenger::CreateSaveIncompleteMessage(Context& context)
{
    return CreateNotice(context, "trouble.save_incomplete");
}

void TroubleMessenger::OnTransitionInCompleted(const ScreenStack::ScreenMachineTransition& transition)
{
    // The message that asks whether to quit also warns about a failed save.
    if (hasSaveFailed && MessageBoxFactory::IsMessageBox(transition.ToState(), MessageBoxType::ExitGame))
        hasWarned = true;
    WarnSoon();
}

// If a screen cannot open, the player stays on the previous screen. Some screens cannot be left in this case, for
// example a battle. Then a message offers a way out.
void TroubleMessenger::OnTransitionCanceled(const ScreenStack::ScreenMachineTransition& transition)
{
    const auto isTrouble = [](const IStateBase* state)
    { return MessageBoxFactory::IsMessageBox(state, MessageBoxType::Trouble); };
    const bool hasMessageFailed = isTrouble(transition.ToState()); // Another message would fail, too.
    const bool isMessageOpen = isTrouble(screenMachine.CurrentState());
    // Without an error, another transition has replaced this transition.
    if (transition.Error() && !hasMessageFailed && !isMessageOpen && !CanLeave(context, screenMachine))
        OfferWayOut();
}

void TroubleMessenger::OnSaveFailed()
{
    hasSaveFailed = true;
    WarnSoon();
}

// Waits a moment, because another screen may be about to open.
void TroubleMessenger::WarnSoon()
{
    if (hasSaveFailed && !hasWarned)
        warning = MainLoop::After(TimeSpan(), [this] { TryWarnOfFailedSave(); });
}

void TroubleMessenger::TryWarnOfFailedSave()
{
    IStateBase* state = screenMachine.CurrentState();
    const bool canShowMessage = state && WaitsForThePlayer(*state) && screenMachine.PendingTransitions().empty();
    if (!hasSaveFailed || hasWarned || !canShowMessage)
        return;

    hasWarned = true;
    state->PushState(CreateNotice(context, "trouble.save_failed"));
}

void TroubleMessenger::OnStateFailed(IStateBase& state)
{
    if (MessageBoxFactory::IsMessageBox(&state, MessageBoxType::Trouble))
        return; // Another message would fail, too.

    // The screen is incomplete, so the player must not see it.
    if (ScreenStack::IStateView* const view = state.BaseUiView())
        view->SetVisible(false);
    if (ScreenStack::IStateView* const view = state.BaseWorldView())
        view->SetVisible(false);
    OfferWayOut();
}

// The message replaces all screens.
void TroubleMessenger::OfferWayOut()
{
    EndFinishedTournaments(context);
    const bool isInTournament = context.User.CurrentPlayer()->IsInTournament();
    screenMachine.PresentState(
        CreateMessage(context, isInTournament ? TournamentFailedMessage() : ScreenFailedMessage()));
}

MessageBoxStateArgs TroubleMessenger::ScreenFailedMessage()
{
    return {
        .AllowBackButton = false,
        .HeaderKey = "trouble.screen_failed.header",
        .MessageKey = "trouble.screen_failed.message",
        .MainButtonData = ExitButton("trouble.screen_failed.button", Green, [this] { GoHome(); }),
    };
}

// The player can try to continue the tournament, or give it up.
MessageBoxStateArgs TroubleMessenger::TournamentFailedMessage()
{
    return {
        .AllowBackButton = false,
        .HeaderKey = "trouble.screen_failed.header",
        .MessageKey = "trouble.tournament_failed.message",
        .MainButtonData = ExitButton(
            "startup.retry", Green, [this] { screenMachine.PresentState(NewHomeOrTournamentState(context)); }),
        .SecondaryButtonData = ExitButton("trouble.tournament_failed.button", Red, [this] { GoHome(); }),
    };
}

// A broken tournament is not the player's fault, and does not count as lost.
void TroubleMessenger::GoHome()
{
    if (const auto tournament = context.User.CurrentPlayer()->CurrentTournament())
    {
        // FinishTournament first removes the tournament. So the player leaves it even if a later step throws.
        Guard([&] { context.Application.Tournament.Handler.FinishTournament(tournament); });
        context.Application.Players.SavePlayerSoon(context.User.CurrentPlayer());
    }
    context.User.DismissGuest(); // If the screen used a temporary player, the real player is back now.
    // Another tournament may still be running, because a tournament can be played during another one.
    screenMachine.PresentState(NewHomeOrTournamentState(context));
}

}
