#pragma once

#include "Base/Event.h"
#include "Base/Record.h"

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Asks whether the player really wants to leave the current tournament, and leaves it.
class ForfeitController
{
public:
    explicit ForfeitController(Controllers::Context& context) : context(context) {}

    Event<> OnForfeitCompleted; // raised after the player has confirmed, before the tournament ends

    void PresentForfeitState(ScreenStack::ScreenMachine& screenMachine); // The controller must outlive the message box.

private:
    void Forfeit(ScreenStack::ScreenMachine& screenMachine, const Ref<Data::TournamentData>& tournament);

    Controllers::Context& context;
};

}
