#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsFortressBackendConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(FortressUpgradeTier, Record,
    FIELD(TierNumber, "tN"),
    FIELD(TierView, "tV"),
    FIELD(RunesPrice, "rP"),
    FIELD(NumberOfDefenses, "nD"),
    FIELD(NumberOfLives, "nL"),
    FIELD(ContributionAmount, "cA"))

RECORD(GuildsFortressBackendConfig, Record,
    FIELD(FortressUpgrades, "fU"))

Ref<FortressUpgradeTier> GuildsFortressBackendConfig::GetUpgradeTierConfig(int fortressLevel) const
{
    for (const auto& tier : FortressUpgrades)
        if (tier->TierNumber == fortressLevel)
            return tier;
    return nullptr;
}

}
