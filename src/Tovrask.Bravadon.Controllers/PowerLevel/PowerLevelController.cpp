#include "Tovrask.Bravadon.Controllers/PowerLevel/PowerLevelController.h"

#include "Tovrask.Bravadon.Views/PowerLevel/PowerLevelUiView.h"

namespace Tovrask::Bravadon::Controllers
{

void PowerLevelController::Update(bool isAnimated)
{
    if (IsPowerLevelUnknown || !army)
        return uiView.UpdateText("?", "?%");

    const int powerLevel = GetPowerLevel();
    uiView.UpdateText(powerLevel, powerLevelProvider.GetWinProbability(*army, opponentArmy.Get()));
    const int previousPowerLevel = lastPowerLevel;
    lastPowerLevel = powerLevel;
    if (isAnimated && powerLevel != previousPowerLevel && uiView.IsActiveInHierarchy())
        uiView.ShowPowerChange(previousPowerLevel, powerLevel);
}

void PowerLevelController::ToggleUiView(bool isShown) { uiView.SetActive(isShown); }

}
