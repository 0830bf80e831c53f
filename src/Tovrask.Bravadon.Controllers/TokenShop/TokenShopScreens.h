#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

struct TokenShopStateArgs
{
    bool IsPopup = false; // It closes to the screen below; else home or to the tournament.
};

State NewTokenShopState(Context& context, TokenShopStateArgs args = {});

// A new cycle greets the player at home with the first two, in this order, and in the shop with the third.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewTokenExpiredAutoOpen(
    Context& context, ScreenStack::IStateBase& owner, bool areEventsUnlocked);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewTokenShopRefreshedAutoOpen(
    Context& context, ScreenStack::IStateBase& owner, bool areEventsUnlocked);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewTokenOfTheWeekAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
