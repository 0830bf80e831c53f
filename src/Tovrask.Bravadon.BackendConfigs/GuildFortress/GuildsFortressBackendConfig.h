#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// A level of the fortress.
struct FortressUpgradeTier : Record
{
    int TierNumber = 0;
    int TierView = 0; // number of the fortress's picture, from 1
    int RunesPrice = 0;
    int NumberOfDefenses = 0;
    int NumberOfLives = 0;
    int ContributionAmount = 0; // Runes for each contribution.
    RECORD_TYPE
};

struct GuildsFortressBackendConfig : Record
{
    List<Ref<FortressUpgradeTier>> FortressUpgrades;
    RECORD_TYPE

    Ref<FortressUpgradeTier> GetUpgradeTierConfig(int fortressLevel) const; // null if there is no such level
};

}
