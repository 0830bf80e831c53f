#include "Tovrask.Bravadon.BackendConfigs/Guilds/GuildsConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(GuildsConfig, Record,
    FIELD(CreationCurrencyCost, "cCC"),
    FIELD(NameEditCurrencyCost, "nECC"),
    FIELD(CrestEditCurrencyCost, "cECC"),
    FIELD(GuildUnlockAmount, "g"),
    FIELD(GuildCreateUnlockAmount, "gCUA"),
    FIELD(IsBeta, "iB"),
    FIELD(NumberOfGuildsGetWeeklyRewards, "nOGGWR"),
    FIELD(NumberOfGuildBattlesPerDay, "nOGBPD"))

}
