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
    // While the rewards are shown, only the timer stays. The rewards need the rest of the space.
    void MakeRoomForRewards(bool areShown);
    void SetForfeitButtonVisibility(bool isVisible); // In some tournaments, this button opens the standings instead.

    void InitializeTimer(int timeSeconds); // The timer continues while popups are open.
    std::optional<DateTime> GetTimerEnd() const;

private:
    void ShowOpponent();

    const TournamentBoard& board;
    std::optional<CountdownTimerController> countdown;
};

}
