#pragma once

#include "Host/Scene/ISceneObject.h"
#include "Host/TimeScale.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateTimers.h"
#include "Tovrask.FixedPoint/Fix.h"

namespace Tovrask::Bravadon::Simulation
{
struct ChampionComponent;
struct HeroComponent;
}

namespace Tovrask::Bravadon::Logic
{
class BattleStateModel;
}

namespace Tovrask::ScreenStack
{
class IStateBase;
}

namespace Tovrask::Bravadon::Views
{
class BattleStateUiView;
class ChampionBattleUiView;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;
class SimulationController;

// Pauses a battle of the prologue at the first ability of a champion or of the hero, so that a dialog can explain it.
class BattleTutorialController
{
public:
    BattleTutorialController(Context& context, ScreenStack::IStateBase& screen, const Logic::BattleStateModel& model,
        Views::BattleStateUiView& uiView, SimulationController& battle, StateTimers& timers);

    void OnShowSpeechDialog() { pause.End(); } // From now on, the dialog keeps the battle paused.
    void OnContinueSpeechDialog();
    void OnBattleContinue();

private:
    void OnManaGain(const Simulation::ChampionComponent& champion, FixedPoint::Fix mana);
    void OnHeroAbilityActivated(const Simulation::HeroComponent& hero);
    void Explain();

    Context& context;
    ScreenStack::IStateBase& screen;
    const Logic::BattleStateModel& model;
    Views::BattleStateUiView& uiView;
    SimulationController& battle;
    StateTimers& timers;
    std::shared_ptr<Timers::Timer> heroAbilityTimer;
    Host::ScenePointer<Views::ChampionBattleUiView> championUi;
    bool shouldTriggerSlowmotion = false;
    Host::TimeScaleOverride pause;
    Subscriptions subscriptions;
};

}
