#pragma once

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/PowerLevelProvider.h"

namespace Tovrask::Bravadon::Views
{
class PowerLevelUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// Shows the power level of an army, and its chance to win against the opponent's army.
class PowerLevelController
{
public:
    PowerLevelController(Ref<Data::ArmyData> army, Ref<Data::ArmyData> opponentArmy, Views::PowerLevelUiView& uiView,
        const Config::PowerLevelConfig& config, const Config::Catalogs& catalogs)
        : army(std::move(army)),
          opponentArmy(std::move(opponentArmy)),
          uiView(uiView),
          powerLevelProvider(config, catalogs)
    {
    }

    bool IsPowerLevelUnknown = false; // if true, the player sees question marks

    void Update(bool isAnimated = false);
    void UpdateArmy(Ref<Data::ArmyData> newArmy) { army = std::move(newArmy); } // shown by the next Update
    void UpdateOpponentArmy(Ref<Data::ArmyData> newArmy) { opponentArmy = std::move(newArmy); }
    void ToggleUiView(bool isShown);

    int GetPowerLevel() const { return army ? powerLevelProvider.GetPowerLevel(*army) : 0; }
    int LastPowerLevel() const { return lastPowerLevel; } // the power level that was shown last

private:
    Ref<Data::ArmyData> army;         // May be null.
    Ref<Data::ArmyData> opponentArmy; // May be null.
    Views::PowerLevelUiView& uiView;
    const Logic::PowerLevelProvider powerLevelProvider;
    int lastPowerLevel = 0;
};

}
