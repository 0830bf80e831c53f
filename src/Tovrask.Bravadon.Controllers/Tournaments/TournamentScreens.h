#pragma once

#include "Base/Time.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewardModelParams.h"

namespace Tovrask::Bravadon::Controllers
{

class ForfeitController;

struct TournamentStateArgs
{
    bool GiveBattleRewards = false; // The rewards open over the board.
    bool SendUserState = false;
    bool BlockTouchOnEnter = false; // Late taps were meant for the previous screen, so touch is blocked for a moment.
};

struct TournamentLeaderboardStateArgs
{
    bool IsPopup = false; // true: a popup over the board; false: the screen after a battle
    int RoundNumber = 0;  // the round whose armies are shown
    int BattleNumber = 0; // from 1

    // The board sets the next two members. Only the standings of a duel need them.
    Controllers::ForfeitController* ForfeitController = nullptr;
    std::optional<DateTime> EndTimerDateTime;
};

using TournamentRewardStateArgs = Logic::TournamentRewardModelParams;

State NewTournamentState(Context& context, const TournamentStateArgs& args = {});
State NewTournamentLeaderboardState(Context& context, const TournamentLeaderboardStateArgs& args);
State NewTournamentEndState(Context& context);
State NewTournamentRewardState(Context& context, TournamentRewardStateArgs args = {});

// Returns the screen with which the player's current tournament continues, for example after a restart of the game.
State NewTournamentResumeState(Context& context);

}
