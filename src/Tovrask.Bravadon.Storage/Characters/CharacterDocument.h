#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

// The data that is saved about a champion or hero, apart from its level.
struct CharacterDocument : Record
{
    std::optional<DateTime> DetailsCheckedOn;
    std::optional<DateTime> BecameUpgradableOn;
    std::optional<DateTime> LastInteractedWith;
    std::optional<int> LastUpgradedTournamentNumber;
    bool IsFavorite = false;
    RECORD_TYPE
};

// The level of a character. The player owns the character if the level is above 0.
struct CharacterLevelDocument : Record
{
    int Level = 0;
    std::optional<DateTime> ObtainedAt;
    RECORD_TYPE
};

// Used for champions and for heroes.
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
