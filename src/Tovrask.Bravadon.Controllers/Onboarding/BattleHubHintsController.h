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

// Shows a beginner a short hint whenever the board has changed.
class BattleHubHintsController
{
public:
    BattleHubHintsController(
        const TournamentBoard& board, BoardWorldController& world, ArmyPlacementController& armyPlacement);

    void DisplayHint();
    void ForceDisplayHint(const std::string& text);
    void CancelHintDisplay(); // The hint does not count as shown.

private:
    const TournamentBoard& board;
    Views::BattleHubHintsUiView& uiView;
    Logic::BattleHubHintsModel model;
    Subscriptions subscriptions;
};

}
