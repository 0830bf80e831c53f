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

// Handles a press on the events button of the home screen. If the events are locked, shows what unlocks them.
void OpenEventsFromHome(Context& context, ScreenStack::ScreenMachine& machine, const Logic::HomeStateModel& home,
    Views::EventsEntryPointUiView& entryPoint);

// Shows, once after a tournament, which event is active and when it ends.
void ShowEventsNotification(const Context& context, Logic::HomeStateModel& home, const std::string& endsInKey,
    Views::EventsEntryPointUiView& entryPoint);

}
