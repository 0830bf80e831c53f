#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BackendReward;

// Ratios are percents.
struct VaultCurrencyConfig : Record
{
    float GainRatio = 0;
    float SpendRatio = 0;
    int MaxAmount = 0;
    RECORD_TYPE
};

struct VaultCharacterCurrencyConfig : VaultCurrencyConfig
{
    int DuplicatesForNewCharacter = 0; // Cards that count as one more character in a payout.
    int MaxUniqueCharacters = 0;
    RECORD_TYPE
};

struct VaultMilestoneConfig : Record
{
    int Percentage = 0;
    Ref<BackendReward> Reward;
    int Amount = 0;
    RECORD_TYPE
};

struct VaultConfig : Record
{
    bool Enabled = false;
    Ref<VaultCurrencyConfig> Coins;
    Ref<VaultCurrencyConfig> Gems;
    Ref<VaultCharacterCurrencyConfig> Vizodiz; // Hero cards.
    Ref<VaultCharacterCurrencyConfig> Champions;
    int PremiumIapValueMultiplier = 0; // Of the content, when the premium vault is bought.
    List<Ref<VaultMilestoneConfig>> Milestones;
    RECORD_TYPE
};

}
