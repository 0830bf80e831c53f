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

// A kind of event has been reached. The first time home's button unlocks, and then the events present themselves.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewUnlockEventsAutoOpen(Context& context,
    ScreenStack::ScreenMachine& machine, Logic::EventsUnlockModel& unlocks, Views::EventsEntryPointUiView& entryPoint);

// Tells at home that the time of a dungeon is over.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewEventEndedAutoOpen(
    Context& context, ScreenStack::ScreenMachine& machine);

// The game was closed between the end of an event and the payment of its prestige points.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewUnpaidPrestigeAutoOpen(
    Context& context, ScreenStack::ScreenMachine& machine);

// The player comes home from an event: leaves it, gives what it has brought, and shows it again.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewEventsAutoOpen(
    Context& context, ScreenStack::ScreenMachine& machine);

}
