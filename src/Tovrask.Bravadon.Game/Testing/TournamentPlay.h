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

// Functions for tests in any tournament. To play a whole tournament, use `Beginner`.
namespace Tovrask::Bravadon::Game
{

Controllers::TournamentStateController& BoardOf(const PlayedGame& game); // throws if the lowest screen is not a board

void TapTheFoot(PlayedGame& game); // taps a point at the bottom, for screens that continue after any tap
QPoint PointOfTile(const PlayedGame& game, int x, int y);          // in window coordinates
void PlaceByHand(PlayedGame& game, const std::string& championId); // drags the champion's card to a free tile
void FillBoard(PlayedGame& game); // drags champions onto the board until it is full; skips those that may not fight
void MakeNextBattleTheLast(PlayedGame& game);
void SetStrength(const List<Ref<Data::TournamentOpponentData>>& opponents, float factor); // for all their champions
void TapThroughRewards(PlayedGame& game); // taps until no chest, reward grid or new card is left

}
