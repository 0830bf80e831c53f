#include "Tovrask.Bravadon.Controllers/Rewards/RewardSequence.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

void RewardSequence::Start(Controllers::Context& context, ScreenStack::ScreenMachine& machine, const Presents& presents,
    Settings settings, std::function<void()> onFinished)
{
    const std::shared_ptr<RewardSequence> sequence(
        new RewardSequence(context, machine, presents, std::move(settings), std::move(onFinished)));
    sequence->ShowNext(); // From now on, the callbacks of the shown screen keep the sequence alive.
}

RewardSequence::RewardSequence(Controllers::Context& context, ScreenStack::ScreenMachine& machine,
    const Presents& presents, Settings settings, std::function<void()> onFinished)
    : context(context),
      machine(machine),
      presents(presents.begin(), presents.end()),
      settings(std::move(settings)),
      onFinished(std::move(onFinished))
{
}

void RewardSequence::ShowNext()
{
    if (presents.empty())
        return Finish();

    const State screen = NewScreen(Need(presents.front()));
    presents.pop_front();
    const State previousScreen = lastScreen.lock(); // null for the first present
    lastScreen = screen;
    if (settings.placement == Placement::Present)
        return machine.PresentState(screen);

    ScreenStack::IStateBase& current = Need(machine.CurrentState());
    bool replacesCurrent = settings.placement == Placement::Replace;
    if (previousScreen) // Each later screen replaces the screen of the previous present, if that screen is in front.
        replacesCurrent = previousScreen.get() == &current;
    if (replacesCurrent)
        current.ReplaceState(screen);
    else
        current.PushState(screen);
}

State RewardSequence::NewScreen(const Data::GridRewardPresent& present)
{
    if (const auto* chest = dynamic_cast<const Data::GridRewardChestPresent*>(&present))
    {
        ChestStateArgs args{
            .Chest = chest->Chest,
            .Rewards = chest->Rewards,
            .ShouldSendAnalytics = false,
            .RewardAnalyticsData = {.Source = settings.source},
            .OnContinueButtonClicked = Once(&RewardSequence::ShowNext),
            .OnBackButtonPressed = BackKeyHandler(),
        };
        return NewChestState(context, std::move(args));
    }

    const auto& currencies = *As<const Data::GridRewardCurrencyPresent>(&present);
    RewardGridStateArgs args{
        .Rewards = currencies.Rewards,
        .HaveRewardsBeenClaimed = true,
        .EnqueueHubRewards = settings.enqueuesHubRewards,
        .OnContinueButtonClicked = Once(&RewardSequence::ShowNext),
        .OnBackButtonPressed = BackKeyHandler(),
    };
    return NewRewardGridState(context, std::move(args));
}

// Returns a function that runs the step. A screen gets one function for its button and one for the back key. Only the
// first call of either function continues the sequence.
std::function<void()> RewardSequence::Once(void (RewardSequence::*step)())
{
    return [sequence = shared_from_this(), step, ownTurn = turn]
    {
        const bool hasContinued = sequence->turn != ownTurn;
        if (hasContinued || sequence->machine.IsInTransitionOut()) // During a transition, no other screen can open.
            return;

        ++sequence->turn; // If the next screen fails to open, TroubleMessenger offers the player a way out.
        // The step may destroy this function and its reference to the sequence.
        const std::shared_ptr<RewardSequence> keptAlive = sequence;
        std::invoke(step, *keptAlive);
    };
}

std::function<void()> RewardSequence::BackKeyHandler()
{
    if (settings.backKey == BackKey::IsIgnored)
        return [] {};
    return Once(settings.backKey == BackKey::Continues ? &RewardSequence::ShowNext : &RewardSequence::Finish);
}

void RewardSequence::Finish()
{
    if (onFinished)
        onFinished();
}

}
