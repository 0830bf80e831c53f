#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Data
{

struct VaultMilestoneViewData
{
    float ProgressbarPosition = 0; // 0 to 1
    int Amount = 0;
    AssetReference Sprite;
    bool IsChest = false;
    bool AlreadyUnlocked = false; // already unlocked when the player last opened the vault
    bool Unlocked = false;
    std::string LocalizedDescription;
};

// What the player gets for buying the vault.
struct VaultGenericPopupViewData
{
    std::string FillText;
    std::vector<VaultMilestoneViewData> ReachedMilestones;
    int ChampionDuplicates = 0;
    int LegendDuplicates = 0; // cards of heroes
    int PremiumCurrencyDuplicates = 0;
    int SoftCurrencyDuplicates = 0;
    AssetReference ChestSprite; // picture of the chest that the premium purchase adds
};

}
