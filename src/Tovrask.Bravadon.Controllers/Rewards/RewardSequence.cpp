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
    const State before = lastScreen.lock();
    lastScreen = screen;
    if (settings.placement == Placement::Present)
        return machine.PresentState(screen);

    // `before` is null for the first screen. A later screen replaces the screen before it, if that screen is still in
    // front.
    ScreenStack::IStateBase& current = Need(machine.CurrentState());
    const bool replacesCurrent = before ? before.get() == &current : settings.placement == Placement::Replace;
    if (replacesCurrent)
        current.ReplaceState(screen);
    else
        current.PushState(screen);
}

State RewardSequence::NewScreen(const Data::GridRewardPresent& present)
{
    if (const auto* chest = dynamic_cast<const Data::GridRewardChestPresent*>(&present))
    {
        return NewChestState(context, {
                                          .Chest = chest->Chest,
                                          .Rewards = chest->Rewards,
                                          .ShouldSendAnalytics = false,
                                          .RewardAnalyticsData = {.Source = settings.source},
                                          .OnContinueButtonClicked = Once(&RewardSequence::ShowNext),
                                          .OnBackButtonPressed = BackKeyHandler(),
                                      });
    }

    const auto& currencies = *As<const Data::GridRewardCurrencyPresent>(&present);
    return NewRewardGridState(context, {
                                           .Rewards = currencies.Rewards,
                                           .HaveRewardsBeenClaimed = true,
                                           .EnqueueHubRewards = settings.enqueuesHubRewards,
                                           .OnContinueButtonClicked = Once(&RewardSequence::ShowNext),
                                           .OnBackButtonPressed = BackKeyHandler(),
                                       });
}

// Returns a function that runs the step. A screen gets several such functions, for example for its button and for the
// back key. Only the first call of any of them has an effect. During a screen transition, no other screen can be
// opened, so a call at that time is ignored and does not count. If the next screen fails to open, TroubleMessenger
// offers the player a way out.
std::function<void()> RewardSequence::Once(void (RewardSequence::*step)())
{
    return [sequence = shared_from_this(), step, ownTurn = turn]
    {
        if (sequence->turn != ownTurn || sequence->machine.IsInTransitionOut())
            return;

        ++sequence->turn;
        const auto alive = sequence; // keeps the sequence alive until the step has ended
        (*alive.*step)();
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
