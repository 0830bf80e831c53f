#pragma once

#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"

namespace Tovrask::Bravadon::Controllers
{

class ChampionPanelController;
class SimulationController;

// Shows more of a champion or hero of either side when the player taps it.
class BoardDetailsController
{
public:
    BoardDetailsController(const TournamentBoard& board, SimulationController& battle, ChampionPanelController& panel);

    // Right before their screens are asked for.
    Event<> OnHeroDetailsOpening;                // of the player's own hero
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
