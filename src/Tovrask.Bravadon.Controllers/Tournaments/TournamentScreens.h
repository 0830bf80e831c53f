#pragma once

#include "Base/Time.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewardModelParams.h"

namespace Tovrask::Bravadon::Controllers
{

class ForfeitController;

struct TournamentStateArgs
{
    bool GiveBattleRewards = false; // They open over the board.
    bool SendUserState = false;
    bool BlockTouchOnEnter = false; // for a moment, against the taps that were meant for the screen before
};

struct TournamentLeaderboardStateArgs
{
    bool IsPopup = false; // over the board; else after a battle
    int RoundNumber = 0;  // whose armies are shown
    int BattleNumber = 0; // from 1

    // Of the board below the standings of a duel.
    Controllers::ForfeitController* ForfeitController = nullptr;
    std::optional<DateTime> EndTimerDateTime;
};

using TournamentRewardStateArgs = Logic::TournamentRewardModelParams;

State NewTournamentState(Context& context, const TournamentStateArgs& args = {});
State NewTournamentLeaderboardState(Context& context, const TournamentLeaderboardStateArgs& args);
State NewTournamentEndState(Context& context);
State NewTournamentRewardState(Context& context, TournamentRewardStateArgs args = {});

// The screen on which the player's current tournament goes on: also after the game was closed in the middle.
State NewTournamentResumeState(Context& context);

}
