#pragma once

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Countdowns/CountdownTimerController.h"
#include "Tovrask.Bravadon.Logic/Chests/DailyChestModel.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Views
{
class DailyChestUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// Pays a battle's points into the daily chest, and shows them arriving.
class DailyChestController
{
public:
    // All must outlive it.
    DailyChestController(Context& context, Views::DailyChestUiView& uiView,
        AssetBundles::IAssetLoaderFactory& assetFactory, Timers::ITimerFactory& timerFactory);

    Logic::DailyChestModel Model;
    Event<> OnAddPointsAnimationFinished;

    bool ShouldShowDailyChest() const;
    void AddPoints(int points) { Model.AddCollectedPoints(points); } // The view shows them with its timeline only.
    void ShowPointsReceivedTimeline();

private:
    void AddFakePoint();

    Views::DailyChestUiView& uiView;
    std::optional<CountdownTimerController> countdown;
    int displayedPoints;
    Subscriptions subscriptions;
};

}
