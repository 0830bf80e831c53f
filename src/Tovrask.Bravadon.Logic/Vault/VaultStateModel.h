#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultViewData.h"

namespace Tovrask::Bravadon::Config
{
struct VaultStateConfig;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;
struct ApplicationContext;

// One visit to the vault. Contains the amounts that the player saw at the last visit, and the current ones.
class VaultStateModel
{
public:
    // Pays the interest that is due, and marks it as seen by the player.
    VaultStateModel(
        const UserContext& user, const ApplicationContext& application, const Config::VaultStateConfig& looks);

    Data::VaultInterestData Stored;
    std::vector<Data::VaultMilestoneData> VaultMilestoneDatas; // only milestones that give chests or currencies

    float GetLastShownTotalCalculatedProgressPercentage() const { return lastShownProgress; }
    float GetNewTotalCalculatedProgressPercentage() const { return progress; }
    int PremiumIapValueMultiplier() const { return config->PremiumIapValueMultiplier; }
    bool WasEmptied() const; // true if a purchase has emptied the vault during this visit

    Data::VaultUnpaidInterestViewData GetCounters() const;
    AssetReference GetGoldPile() const; // an empty reference up to the first milestone
    std::string GetFillText(float fill) const;
    std::string GetFillExplanation() const;
    std::string GetDescription(const Data::VaultMilestoneData& milestone) const;

private:
    std::string FormatFill(float fill, const std::string& percentageKey) const;

    const UserContext& user;
    const ApplicationContext& application;
    const Ref<BackendConfigs::VaultConfig> config;
    const Config::VaultStateConfig& looks;
    Data::VaultInterestData lastShown;
    float lastShownProgress = 0;
    float progress = 0;
};

}
