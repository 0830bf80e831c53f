#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

// A schedule entry that an event can also open. The screen of the schedule must be in front and idle. The event ignores
// the entry's condition and the limits of the PopUpManager.
class EventBasedAutoOpen : public AutoOpen
{
public:
    // Create the entry while the screen of the schedule is the current screen. The event opens the entry only on top of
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

    // Called when the event is raised. This function does not check `isWanted`, so `show` must check each necessary
    // condition itself.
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
