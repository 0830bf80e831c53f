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

    Event<> OnForfeitCompleted; // The player has said yes. The tournament is still there.

    void PresentForfeitState(ScreenStack::ScreenMachine& screenMachine); // The controller must outlive the question.

private:
    Controllers::Context& context;
};

}
