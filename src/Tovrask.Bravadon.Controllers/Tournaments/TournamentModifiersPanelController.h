#pragma once

#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentModifierViewDataProvider.h"

namespace Tovrask::Bravadon::Views
{
class TournamentModifierUiView;
}

namespace Tovrask::Bravadon::Controllers
{

class TooltipCreator;

// Shows the tournament's extra rules beside the board, and marks the ones that the army breaks.
class TournamentModifiersPanelController
{
public:
    // The panel is hidden at first.
    TournamentModifiersPanelController(const TournamentBoard& board, TooltipCreator& tooltipCreator);

    void CreateModifiers(bool initialVisibility);
    void RefreshViews();
    void Show();
    void Hide();

private:
    void PresentTooltip(Views::TournamentModifierUiView& cell) const;

    const TournamentBoard& board;
    Views::TournamentModifiersPanelUiView& uiView;
    const TournamentModifierViewDataProvider viewDataProvider;
    TooltipCreator& tooltipCreator;
    Subscriptions subscriptions;
};

}
