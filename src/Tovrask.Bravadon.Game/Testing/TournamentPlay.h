#pragma once

#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

namespace Tovrask::Bravadon::Controllers
{
class TournamentStateController;
}

namespace Tovrask::Bravadon::Data
{
struct TournamentOpponentData;
}

// What tests do in any tournament. A `Beginner` finds the way through it.
namespace Tovrask::Bravadon::Game
{

Controllers::TournamentStateController& BoardOf(const PlayedGame& game); // Throws when it is not the lowest screen.

void TapTheFoot(PlayedGame& game);                                 // There a tap goes on wherever one anywhere does.
QPoint PointOfTile(const PlayedGame& game, int x, int y);          // in the window
void PlaceByHand(PlayedGame& game, const std::string& championId); // whose card a finger takes to a tile
void FillBoard(PlayedGame& game);                                  // by hand, with whoever may fight
void MakeNextBattleTheLast(PlayedGame& game);
void SetStrength(const List<Ref<Data::TournamentOpponentData>>& opponents, float factor); // of all who fight
void TapThroughRewards(PlayedGame& game); // until no chest, grid or new card is left

}
