#pragma once

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Logic
{
class EventsUnlockModel;
}

namespace Tovrask::Bravadon::Views
{
class EventsEntryPointUiView;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Opens when the player has reached a new kind of event. The first time, the events button on the home screen is
// unlocked. Then the events are presented.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewUnlockEventsAutoOpen(Context& context,
    ScreenStack::ScreenMachine& machine, Logic::EventsUnlockModel& unlocks, Views::EventsEntryPointUiView& entryPoint);

// Shows on the home screen that the time of a dungeon is over.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewEventEndedAutoOpen(
    Context& context, ScreenStack::ScreenMachine& machine);

// Opens the reward screen if the game was closed between the end of an event and the payment of its prestige points.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewUnpaidPrestigeAutoOpen(
    Context& context, ScreenStack::ScreenMachine& machine);

// Opens when the player returns from an event to the home screen. Leaves the event. After a dungeon, the list of events
// opens. After any other event, the player gets the rewards if the event is completed, and the event's popup opens.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewEventsAutoOpen(
    Context& context, ScreenStack::ScreenMachine& machine);

}
