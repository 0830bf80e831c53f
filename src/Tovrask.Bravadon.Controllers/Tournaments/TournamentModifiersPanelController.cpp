#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentModifiersPanelController.h"

#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifierViewConfig.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifiersModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

TournamentModifiersPanelController::TournamentModifiersPanelController(
    const TournamentBoard& board, TooltipCreator& tooltipCreator)
    : board(board),
      uiView(board.UiView.TournamentModifiersPanelUiView()),
      viewDataProvider(board.Context, board.AssetFactory),
      tooltipCreator(tooltipCreator)
{
    subscriptions.push_back(board.Model.ChampionPositioner->OnChampionNumberChanged.Subscribe(
        this, &TournamentModifiersPanelController::RefreshViews));
    subscriptions.push_back(uiView.OnModifierClicked.Subscribe(
        [this](size_t, Views::TournamentModifierUiView* cell) { PresentTooltip(*cell); }));
    CreateModifiers(/*initialVisibility=*/false);
}

void TournamentModifiersPanelController::CreateModifiers(bool initialVisibility)
{
    uiView.DestroyAllModifierViews();
    for (const auto& modifier : board.Model.TournamentModifiersModel->GetCurrentModifiers())
    {
        const AssetReference& cell = viewDataProvider.LoadViewConfig(*modifier).uiViewPrefab;
        uiView
            .InstantiateModifierView(
                board.AssetFactory.Load<AssetBundles::ViewTemplate>(cell), viewDataProvider.CreateViewData(*modifier))
            .SetVisible(initialVisibility);
    }
}

void TournamentModifiersPanelController::RefreshViews()
{
    for (size_t index = 0; const auto& modifier : board.Model.TournamentModifiersModel->GetCurrentModifiers())
        uiView.UpdateModifierView(index++, viewDataProvider.CreateViewData(*modifier));
}

void TournamentModifiersPanelController::Show() { uiView.Show(); }

void TournamentModifiersPanelController::Hide() { uiView.Hide(); }

void TournamentModifiersPanelController::PresentTooltip(Views::TournamentModifierUiView& cell) const
{
    const Data::TournamentModifierViewData& modifier = cell.ViewData();
    tooltipCreator.PresentTitledTooltip(
        {&cell, cell.TooltipSettings()}, modifier.ClassOriginName, modifier.TooltipText);
}

}
