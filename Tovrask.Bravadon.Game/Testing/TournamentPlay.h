#pragma once

#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

namespace Tovrask::Bravadon::Controllers
{
class TournamentStateController;
}

// Somebody who finds the way through any tournament.
namespace Tovrask::Bravadon::Game
{

Controllers::TournamentStateController& BoardOf(const PlayedGame& game); // Throws when it is not the lowest screen.

void TapTheFoot(PlayedGame& game); // There a tap goes on wherever one anywhere does.
void GoOn(PlayedGame& game);       // Does what leads away from the screen on top.
void GoOnUntil(PlayedGame& game, std::string_view screen);
void FillBoard(PlayedGame& game);
void MakeNextBattleTheLast(PlayedGame& game);
void TapThroughRewards(PlayedGame& game); // until no chest, grid or new card is left

}
