#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

// A schedule entry that also opens when an event is raised, if the screen with this schedule is in front and idle. In
// this case, neither the entry's condition nor the limits of the PopUpManager are checked. Create the entry while the
// screen with this schedule is the current one.
class EventBasedAutoOpen : public AutoOpen
{
public:
    template<class... Arguments>
    EventBasedAutoOpen(const ScreenStack::ScreenMachine& screenMachine, Event<Arguments...>& event, std::string stateId,
        std::function<bool()> isWanted, std::function<void()> show)
        : AutoOpen(std::move(stateId), std::move(isWanted), std::move(show)),
          screenMachine(screenMachine),
          parentState(screenMachine.CurrentState()),
          events(event.Subscribe([this] { TriggerAutoOpen(); }))
    {
    }

    // Called when the event is raised. Unlike the schedule, this function does not check `isWanted`. If another screen
    // is in front or is about to open, the event is ignored. The schedule checks `isWanted` later.
    void TriggerAutoOpen()
    {
        const ScreenStack::IStateBase* const current = screenMachine.CurrentState();
        const auto* const idle = dynamic_cast<const AutoOpenStates::IStateIdle*>(current);
        if (current == parentState && idle && idle->IsIdle)
            Show();
    }

private:
    const ScreenStack::ScreenMachine& screenMachine;
    const ScreenStack::IStateBase* const parentState;
    const Subscription events;
};

}
