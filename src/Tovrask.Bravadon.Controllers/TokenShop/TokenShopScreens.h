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
    bool IsPopup = false; // If true, closing returns to the screen below; otherwise, to home or the tournament.
};

State NewTokenShopState(Context& context, TokenShopStateArgs args = {});

// Popups that announce a new cycle. The first two open on the home screen, in this order. The third opens in the token
// shop.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewTokenExpiredAutoOpen(
    Context& context, ScreenStack::IStateBase& owner, bool areEventsUnlocked);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewTokenShopRefreshedAutoOpen(
    Context& context, ScreenStack::IStateBase& owner, bool areEventsUnlocked);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewTokenOfTheWeekAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
