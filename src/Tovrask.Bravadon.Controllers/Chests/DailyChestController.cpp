#include "Tovrask.Bravadon.Controllers/Chests/DailyChestController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Views/Chests/DailyChestUiView.h"

namespace Tovrask::Bravadon::Controllers
{

DailyChestController::DailyChestController(Context& context, Views::DailyChestUiView& uiView,
    AssetBundles::IAssetLoaderFactory& assetFactory, Timers::ITimerFactory& timerFactory)
    : Model(context.User, context.Application),
      uiView(uiView),
      displayedPoints(Model.IsOnCooldown() ? 0 : Model.CollectedPoints())
{
    // The model gets the points of the battle after this constructor. So `displayedPoints` begins without them, and
    // AddFakePoint adds each point when it has flown into the chest.
    subscriptions.push_back(uiView.OnPointsFlyAnimationFinished.Subscribe(this, &DailyChestController::AddFakePoint));
    subscriptions.push_back(
        uiView.OnAddPointsAnimationFinished.Subscribe([this] { OnAddPointsAnimationFinished.Raise(); }));

    uiView.SetUp(
        RewardPictures(context, assetFactory).GetIcon(Need(context.Application.Catalogs.ChestsCatalog->dailyChest)));
    uiView.SetChestCharges(displayedPoints, Model.RequiredPoints);
    uiView.SetCooldownVisible(Model.IsOnCooldown());
    const std::optional<DateTime> nextChest = Model.IsOnCooldown() ? Model.NextChestTime() : std::nullopt;
    uiView.CountdownTimerUiView().SetActive(nextChest.has_value());
    if (nextChest)
        countdown.emplace(
            Logic::CountdownTimerModel{.EndTime = *nextChest}, uiView.CountdownTimerUiView(), timerFactory);
}

bool DailyChestController::ShouldShowDailyChest() const
{
    return Model.IsInitialTutorialDone() && (!Model.IsOnCooldown() || Model.ShouldPlayCooldownAnim());
}

void DailyChestController::ShowPointsReceivedTimeline()
{
    if (!ShouldShowDailyChest())
        return OnAddPointsAnimationFinished.Raise();

    if (Model.IsOnCooldown())
        Model.SetCooldownShown(); // During a cooldown, the chest is shown only once.
    uiView.PlayBattleOverTimeline(Model.CollectedPointsInLastRound);
}

void DailyChestController::AddFakePoint()
{
    displayedPoints = std::min(displayedPoints + 1, Model.RequiredPoints);
    uiView.SetChestCharges(displayedPoints, Model.RequiredPoints);
}

}
