#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(VaultCurrencyConfig, Record,
    FIELD(GainRatio, "gR"),
    FIELD(SpendRatio, "sR"),
    FIELD(MaxAmount, "mA"))

RECORD(VaultCharacterCurrencyConfig, VaultCurrencyConfig,
    FIELD(DuplicatesForNewCharacter, "dNc"),
    FIELD(MaxUniqueCharacters, "mUc"))

RECORD(VaultMilestoneConfig, Record,
    FIELD(Percentage, "p"),
    FIELD(Reward, "r"),
    FIELD(Amount, "a"))

RECORD(VaultConfig, Record,
    FIELD(Enabled, "e"),
    FIELD(Coins, "c"),
    FIELD(Gems, "g"),
    FIELD(Vizodiz, "l"),
    FIELD(Champions, "cH"),
    FIELD(PremiumIapValueMultiplier, "p"),
    FIELD(Milestones, "m"))

}
