#pragma once

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/PowerLevelProvider.h"

namespace Tovrask::Bravadon::Views
{

class PowerLevelUiView;

}

namespace Tovrask::Bravadon::Controllers
{

// Compares an army with that of its opponent.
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

    void Update(bool isAnimated = false);

private:
    const Ref<Data::ArmyData> army;
    const Ref<Data::ArmyData> opponentArmy; // may be null
    Views::PowerLevelUiView& uiView;
    const Logic::PowerLevelProvider powerLevelProvider;
    int lastPowerLevel = 0;
};

}
