#pragma once

#include "Base/Task.h"
#include "Host/Scene/ISceneObject.h"

namespace Tovrask::Bravadon::Views
{
class BattleStateUiView;
class BattleTutorialOverlayUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// Pauses a battle and shows one sentence, until the player has read it.
class BattleTutorialOverlayController : public TaskOwner
{
public:
    explicit BattleTutorialOverlayController(Views::BattleStateUiView& battleView) : battleView(battleView) {}

    Task<> ShowBattleStartOverlay() { return ShowOverlay("tutorial.champions_fight"); }
    Task<> ShowBattleEndOverlay() { return ShowOverlay("tutorial.deal_damage"); }

    bool IsActive() const { return static_cast<bool>(uiView); }
    void ForceContinue() const;

private:
    Task<> ShowOverlay(std::string textKey);

    Views::BattleStateUiView& battleView;
    Host::ScenePointer<Views::BattleTutorialOverlayUiView> uiView;
};

}
