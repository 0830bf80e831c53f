#pragma once

#include "Tovrask.Bravadon.Logic/Onboarding/BattleHubHintsModel.h"

namespace Tovrask::Bravadon::Views
{
class BattleHubHintsUiView;
}

namespace Tovrask::Bravadon::Controllers
{

class ArmyPlacementController;
class BoardWorldController;
struct TournamentBoard;

// When the board has changed, shows a beginner a short hint if there is one.
class BattleHubHintsController
{
public:
    BattleHubHintsController(
        const TournamentBoard& board, BoardWorldController& world, ArmyPlacementController& armyPlacement);

    void DisplayHint();
    void ForceDisplayHint(const std::string& text);
    void CancelHintDisplay(); // Hides the hint, which then does not count as shown.

private:
    const TournamentBoard& board;
    Views::BattleHubHintsUiView& uiView;
    Logic::BattleHubHintsModel model;
    Subscriptions subscriptions;
};

}
