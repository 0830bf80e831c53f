#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

// An entry that also opens at an event, if its screen is in front and idle then. Neither its condition nor the pacing
// is asked in that case. Make it while its screen is the current one.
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

    void TriggerAutoOpen()
    {
        const auto* const idle = dynamic_cast<const AutoOpenStates::IStateIdle*>(parentState);
        if (idle && idle->IsIdle && screenMachine.CurrentState() == parentState)
            Show();
    }

private:
    const ScreenStack::ScreenMachine& screenMachine;
    const ScreenStack::IStateBase* const parentState;
    const Subscription events;
};

}
