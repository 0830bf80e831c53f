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

// Points at the upgrade button in a champion's details. After the player's first upgrade, it shows a dialog that
// explains the champion's ability.
class ChampionDetailsTutorial
{
public:
    ChampionDetailsTutorial(Context& context, ScreenStack::IStateBase& screen,
        Views::ChampionDetailsStateUiView& uiView, ScreenStack::Locker& touchLocker, StateTimers& timers);
    ~ChampionDetailsTutorial();

    Event<> OnExplanationChanged; // raised when the explanation begins or ends

    bool IsExplainingAbility() const;
    void ShowUpgradeHint(bool canUpgrade) const;
    void OnUpgraded();
    void OnIdle(bool canUpgrade);

private:
    void ExplainAbility();
    void EndExplanation();

    Context& context;
    ScreenStack::IStateBase& screen;
    Views::ChampionDetailsStateUiView& uiView;
    ScreenStack::Locker& touchLocker;
    StateTimers& timers;
    ScreenStack::LockHandle touchLock;
    bool hasExplainedAbility = false; // After the explanation, the hand points at the close button.
};

}
