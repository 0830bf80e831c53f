#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

// A schedule entry that also opens when an event is raised, if the screen with this schedule is in front and idle. In
// this case, neither the entry's condition nor the limits of the PopUpManager are checked.
class EventBasedAutoOpen : public AutoOpen
{
public:
    // Create the entry while the screen with its schedule is the current one. The event opens the entry only on top of
    // this screen.
    template<class... Arguments>
    EventBasedAutoOpen(const ScreenStack::ScreenMachine& screenMachine, Event<Arguments...>& event, std::string stateId,
        std::function<bool()> isWanted, std::function<void()> show)
        : AutoOpen(std::move(stateId), std::move(isWanted), std::move(show)),
          screenMachine(screenMachine),
          parentState(screenMachine.CurrentState()),
          subscription(event.Subscribe([this] { TriggerAutoOpen(); }))
    {
    }

    // Called when the event is raised. Unlike the schedule, this function does not check `isWanted`. If the event alone
    // is not a sufficient reason to open something, `show` must check the rest.
    void TriggerAutoOpen()
    {
        const ScreenStack::IStateBase* const current = screenMachine.CurrentState();
        if (current != parentState)
            return; // The schedule checks the entry when its screen is in front again.

        const auto* const idle = dynamic_cast<const AutoOpenStates::IStateIdle*>(current);
        if (idle && idle->IsIdle) // Otherwise, the screen is still opening, or another screen is about to cover it.
            Show();
    }

private:
    const ScreenStack::ScreenMachine& screenMachine;
    const ScreenStack::IStateBase* const parentState;
    const Subscription subscription;
};

}
