#pragma once

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Logic
{
class HomeStateModel;
}

namespace Tovrask::Bravadon::Views
{
class EventsEntryPointUiView;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// What home's button for the events does. While they are locked it tells what opens them.
void OpenEventsFromHome(Context& context, ScreenStack::ScreenMachine& machine, const Logic::HomeStateModel& home,
    Views::EventsEntryPointUiView& entryPoint);

// After a tournament, once: names an event that waits, and how long.
void ShowEventsNotification(const Context& context, Logic::HomeStateModel& home, const std::string& endsInKey,
    Views::EventsEntryPointUiView& entryPoint);

}
