#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BackendReward;

// The ratios are percentages.
struct VaultCurrencyConfig : Record
{
    float GainRatio = 0;
    float SpendRatio = 0;
    int MaxAmount = 0;
    RECORD_TYPE
};

struct VaultCharacterCurrencyConfig : VaultCurrencyConfig
{
    int DuplicatesForNewCharacter = 0; // If possible, a payout has at least this many cards of each character.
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
    int PremiumIapValueMultiplier = 0; // multiplies the content when the premium vault is bought
    List<Ref<VaultMilestoneConfig>> Milestones;
    RECORD_TYPE
};

}
