#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <string>

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

// A screen that a button or a tab leads to.
struct Destination
{
    enum Opening
    {
        Present, // in place of all screens
        Replace, // in place of the current screen
        Popup,
    };

    std::string StateId;
    Opening Way = Present;
    std::string CurrencyId{}; // the currency that the player wants to get
};

bool IsDestination(std::string_view screenId);

// Throws if the screen is not a destination.
void GoTo(Context& context, ScreenStack::ScreenMachine& screenMachine, const Destination& destination);

}
