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

void TapTheFoot(PlayedGame& game); // There a tap goes on wherever one anywhere does.
void FillBoard(PlayedGame& game);
void MakeNextBattleTheLast(PlayedGame& game);
void SetStrength(const List<Ref<Data::TournamentOpponentData>>& opponents, float factor); // of all who fight
void TapThroughRewards(PlayedGame& game); // until no chest, grid or new card is left

}
