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

// Shows beginners short hints when the board opens and when the army changes.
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
