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

// Adds a battle's points to the daily chest and shows how they fly into it.
class DailyChestController
{
public:
    // All arguments must outlive the controller.
    DailyChestController(Context& context, Views::DailyChestUiView& uiView,
        AssetBundles::IAssetLoaderFactory& assetFactory, Timers::ITimerFactory& timerFactory);

    Logic::DailyChestModel Model;
    Event<> OnAddPointsAnimationFinished;

    bool ShouldShowDailyChest() const;
    // The new points become visible only when ShowPointsReceivedTimeline is called.
    void AddPoints(int points) { Model.AddCollectedPoints(points); }
    void ShowPointsReceivedTimeline();

private:
    void AddFakePoint();

    Views::DailyChestUiView& uiView;
    std::optional<CountdownTimerController> countdown;
    int displayedPoints;
    Subscriptions subscriptions;
};

}
