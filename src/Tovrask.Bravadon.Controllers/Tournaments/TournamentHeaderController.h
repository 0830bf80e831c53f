#pragma once

#include "Tovrask.Bravadon.Controllers/Countdowns/CountdownTimerController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"

namespace Tovrask::Bravadon::Controllers
{

// The opponent at the top of the board, and the time that is left to place champions.
class TournamentHeaderController
{
public:
    explicit TournamentHeaderController(const TournamentBoard& board);

    void SetVisible(bool isVisible);
    void MakeRoomForRewards(bool areShown);          // Their title and the wallet take its place.
    void SetForfeitButtonVisibility(bool isVisible); // or of the button that stands in its place

    void InitializeTimer(int timeSeconds); // It goes on below popups.
    std::optional<DateTime> GetTimerEnd() const;

private:
    void ShowOpponent();

    const TournamentBoard& board;
    std::optional<CountdownTimerController> countdown;
};

}
