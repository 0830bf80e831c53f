#pragma once

#include "Base/Record.h"
#include "Tovrask.FixedPoint/FixVec.h"

namespace Tovrask::Bravadon::Simulation
{
struct ChampionSpecification;
}

namespace Tovrask::Bravadon::Config
{

struct LeagueCatalogEntry;

struct BattleConfig : Record
{
    const LeagueCatalogEntry* leagueToUnlockSpeedup = nullptr;
    bool disablePowerLevelIndicator = false;
    RECORD_TYPE
};

struct BattleHintsConfig : Record
{
    int numberOfTournamentsShown = 10;
    int numberOfTournamentsShownMelee = 2;
    int maxHintsPerBattle = 2;
    RECORD_TYPE
};

// Where a champion likes to stand on a board of this size.
FixedPoint::FixVec2 GetPreferredPosition(
    const Simulation::ChampionSpecification& champion, int boardWidth, int boardHeight);

}
