#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateTimers.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::ScreenStack
{
class IStateBase;
}

namespace Tovrask::Bravadon::Views
{
class ChampionDetailsStateUiView;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Points at the upgrade in a champion's details. After a player's first upgrade it has the ability explained.
class ChampionDetailsTutorial
{
public:
    ChampionDetailsTutorial(Context& context, ScreenStack::IStateBase& screen,
        Views::ChampionDetailsStateUiView& uiView, ScreenStack::Locker& touchLocker, StateTimers& timers);
    ~ChampionDetailsTutorial();

    Event<> OnExplanationChanged; // It has begun or ended.

    bool IsExplainingAbility() const;
    void ShowUpgradeHint(bool canUpgrade) const;
    void OnUpgraded();
    void OnIdle(bool canUpgrade);

private:
    void ExplainAbility();

    Context& context;
    ScreenStack::IStateBase& screen;
    Views::ChampionDetailsStateUiView& uiView;
    ScreenStack::Locker& touchLocker;
    StateTimers& timers;
    ScreenStack::LockHandle touchLock;
    bool hasExplainedAbility = false; // Nothing is left to do here.
};

}
