#include "Tovrask.Bravadon.Controllers/Onboarding/BattleHubHintsController.h"

#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BoardWorldController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Onboarding/BattleHubHintsUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

BattleHubHintsController::BattleHubHintsController(
    const TournamentBoard& board, BoardWorldController& world, ArmyPlacementController& armyPlacement)
    : board(board),
      uiView(board.UiView.HintsUiView()),
      model(board.Model.CurrentPlayer(), board.Context.Application, Need(board.Config.battleHintsConfig),
          *board.Model.ArmySizeLimitModel)
{
    const auto hideMeanwhile = [this](auto& begins, auto& ends)
    {
        subscriptions.push_back(begins.Subscribe([this] { uiView.IsHiddenTemporarily = true; }));
        subscriptions.push_back(ends.Subscribe([this] { uiView.IsHiddenTemporarily = false; }));
    };
    hideMeanwhile(armyPlacement.Positioner().OnDragStarted, armyPlacement.Positioner().OnDragEnded);
    hideMeanwhile(
        armyPlacement.ChampionFilter().OnFilterPanelOpened, armyPlacement.ChampionFilter().OnFilterPanelClosed);
    for (Event<>* change : {&world.OnArenaOpened, &armyPlacement.OnArmyChanged})
        subscriptions.push_back(change->Subscribe(this, &BattleHubHintsController::DisplayHint));
}

void BattleHubHintsController::DisplayHint()
{
    // Most hints suggest an upgrade, but lent champions and copies of the opponent's champions cannot be upgraded.
    if (!board.Model.CanChooseChampions() || !board.Model.CanUpgradeCharacters())
        return;
    if (board.Model.HasRewardsToGive)
        return; // The screen with the rewards opens first.

    if (const std::optional<std::string> hint = model.GetHint())
        uiView.DisplayHint(*hint);
    else
        uiView.HideHintInstant(); // The player may have followed the last hint.
}

void BattleHubHintsController::ForceDisplayHint(const std::string& text) { uiView.DisplayHint(text); }

void BattleHubHintsController::CancelHintDisplay()
{
    uiView.HideHintInstant();
    model.DecreaseNumberOfHintsShown();
}

}
