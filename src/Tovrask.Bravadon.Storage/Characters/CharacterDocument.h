#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

// What is noted about a champion or hero besides its level.
struct CharacterDocument : Record
{
    std::optional<DateTime> DetailsCheckedOn;
    std::optional<DateTime> BecameUpgradableOn;
    std::optional<DateTime> LastInteractedWith;
    std::optional<int> LastUpgradedTournamentNumber;
    bool IsFavorite = false;
    RECORD_TYPE
};

// A character that has one is unlocked.
struct CharacterLevelDocument : Record
{
    int Level = 0;
    std::optional<DateTime> ObtainedAt;
    RECORD_TYPE
};

// Of champions and heroes alike.
struct ChampionStatisticsDocument : Record
{
    int NumberOfBattles = 0;
    RECORD_TYPE
};

struct CharacterStaminaDocument : Record
{
    int Max = 0;
    int Current = 0;
    RECORD_TYPE
};

}
