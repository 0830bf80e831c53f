#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Data/Battles/BattleOverData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

#include <memory>

namespace Tovrask::Bravadon::Controllers
{

class SimulationController;

// A battle that is about to begin: both armies stand on the board.
struct BattleStateArgs
{
    std::shared_ptr<Controllers::SimulationController> SimulationController;
    Data::TournamentPlayerData Player;
    Data::TournamentPlayerData Enemy;
    bool IsReplay = false; // The result of a replay does not count.
};

struct BattleOverStateArgs
{
    std::shared_ptr<Controllers::SimulationController> SimulationController;
    Data::TournamentPlayerData Player;
    Data::TournamentPlayerData Enemy;
    bool IsReplay = false;
    DateTime BattleStartTime;
    Data::BattleOverData BattleOverData;
};

State NewBattleIntroState(Context& context, BattleStateArgs args);
State NewBattleState(Context& context, BattleStateArgs args);
State NewBattleOverState(Context& context, BattleOverStateArgs args);
// `isPreviousBattle` is false if the battle has just ended.
State NewDetailedDamageState(Context& context, bool isPreviousBattle);

}
