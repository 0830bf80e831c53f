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

// Present it. The player must have a pass.
State NewBattlePassState(Context& context, Data::BattlePassEnterState enterState);

// The offer of the premium pass; without a price from the store, the screen that tells of no connection.
State NewBattlePassPurchasePopupState(Context& context, std::function<void()> onPurchase = {});

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewExpiredBattlePassRewardsAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewBattlePassCatchUpAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewUnseenBattlePassAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
