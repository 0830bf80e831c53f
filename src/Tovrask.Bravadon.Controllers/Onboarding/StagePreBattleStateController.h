#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Onboarding/StagePreBattleStateUiView.h"

namespace Tovrask::Bravadon::Config
{
struct BattleStageConfig;
}

namespace Tovrask::Bravadon::Controllers
{

// Shows what awaits the player in a stage of the prologue.
class StagePreBattleStateController : public StateController<Views::StagePreBattleStateUiView>
{
public:
    StagePreBattleStateController(
        Controllers::Context& context, const Config::BattleStageConfig& stage, bool enableCloseButton);

    Event<> StartButtonClicked;

protected:
    void OnCreate() override;

private:
    void ShowTexts();
    void ShowLineUp();

    const Config::BattleStageConfig& stage;
    const bool enableCloseButton; // true: the screen has a close button in place of the start button
};

}
