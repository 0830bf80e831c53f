#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

// A character above level 0 belongs to the player.
struct CharacterLevelData : Record
{
    int Level = 0;
    std::optional<DateTime> ObtainedAt;
    RECORD_TYPE
};

// Saved details of a champion or hero. The level is saved in CharacterLevelData.
struct CharacterData : Record
{
    std::optional<DateTime> DetailsCheckedOn;
    std::optional<DateTime> BecameUpgradableOn;
    std::optional<DateTime> LastInteractedWith;
    std::optional<int> LastUpgradedTournamentNumber;
    bool IsFavorite = false;
    RECORD_TYPE
};

// Used for champions and for heroes.
struct ChampionStatisticsData : Record
{
    int NumberOfBattles = 0;
    RECORD_TYPE
};

struct CharacterStaminaData : Record
{
    int Max = 0;
    int Current = 0;
    RECORD_TYPE
};

}
