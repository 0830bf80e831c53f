#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <functional>

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Data
{
enum class BattlePassEnterState;
}

namespace Tovrask::Bravadon::Controllers
{

// Open this screen with PresentState. The player must have a battle pass.
State NewBattlePassState(Context& context, Data::BattlePassEnterState enterState);

// Returns the offer of the premium pass. If the store has no price, returns the screen that reports a missing
// connection.
State NewBattlePassPurchasePopupState(Context& context, std::function<void()> onPurchase = {});

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewExpiredBattlePassRewardsAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewBattlePassCatchUpAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewUnseenBattlePassAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
