#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"

#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Config
{

RECORD(BattleConfig, Record,
    FIELD(leagueToUnlockSpeedup),
    FIELD(disablePowerLevelIndicator))

RECORD(BattleHintsConfig, Record,
    FIELD(numberOfTournamentsShown),
    FIELD(numberOfTournamentsShownMelee),
    FIELD(maxHintsPerBattle))

FixedPoint::FixVec2 GetPreferredPosition(
    const Simulation::ChampionSpecification& champion, int boardWidth, int boardHeight)
{
    const bool isLargeArena = boardWidth == 7 && boardHeight == 10;
    return isLargeArena ? champion.PreferredPositionOnLargeArena : champion.PreferredPosition;
}

}
