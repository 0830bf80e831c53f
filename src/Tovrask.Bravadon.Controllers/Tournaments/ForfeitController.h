#pragma once

#include "Base/Event.h"

namespace Tovrask::ScreenStack
{
class ScreenMachine;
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
    Controllers::Context& context;
};

}
