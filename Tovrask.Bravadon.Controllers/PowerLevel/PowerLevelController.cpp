#include "Tovrask.Bravadon.Controllers/PowerLevel/PowerLevelController.h"

#include "Tovrask.Bravadon.Views/PowerLevel/PowerLevelUiView.h"

namespace Tovrask::Bravadon::Controllers
{

void PowerLevelController::Update(bool isAnimated)
{
    const int powerLevel = powerLevelProvider.GetPowerLevel(*army);
    uiView.UpdateText(powerLevel, powerLevelProvider.GetWinProbability(*army, opponentArmy.Get()));
    const int last = std::exchange(lastPowerLevel, powerLevel);
    if (isAnimated && last != powerLevel && uiView.IsActiveInHierarchy())
        uiView.ShowPowerChange(last, powerLevel);
}

}
