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
    std::shared_ptr<RewardSequence>(
        new RewardSequence(context, machine, presents, std::move(settings), std::move(onFinished)))
        ->ShowNext();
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
    const State before = std::exchange(lastScreen, screen).lock();
    if (settings.placement == Placement::Present)
        return machine.PresentState(screen);

    // A later screen replaces the one before it, if that one is still in front.
    ScreenStack::IStateBase& current = Need(machine.CurrentState());
    if (before ? before.get() == &current : settings.placement == Placement::Replace)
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

// Returns a function that runs the step only once. During a screen transition, no other screen can be opened. A call at
// that time is ignored, and the function can be called again.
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
