#pragma once

#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"

namespace Tovrask::Bravadon::Controllers
{

class ChampionPanelController;
class SimulationController;

// Opens the details of a champion or hero of either side when the player taps it.
class BoardDetailsController
{
public:
    BoardDetailsController(const TournamentBoard& board, SimulationController& battle, ChampionPanelController& panel);

    // Both events are raised right before the details screen opens.
    Event<> OnHeroDetailsOpening;                // only for the player's own hero
    Event<std::string> OnChampionDetailsOpening; // with the champion's id

    void PresentHeroDetailsState();
    void PresentChampionDetailsState(const std::string& championId, std::optional<int> level, bool isEnemyChampion);

private:
    void OnHeroClicked();
    void OnOpponentClicked();

    const TournamentBoard& board;
    SimulationController& battle;
    ChampionPanelController& panel;
    Subscriptions subscriptions;
};

}
