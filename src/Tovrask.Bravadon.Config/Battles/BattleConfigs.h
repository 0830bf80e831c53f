#pragma once

#include "Base/Record.h"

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

}
