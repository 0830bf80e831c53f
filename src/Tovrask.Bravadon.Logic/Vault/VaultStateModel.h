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

// One visit to the vault: what it held at the visit before, and what it holds now.
class VaultStateModel
{
public:
    // Pays the interest that is due. From then on the player has seen it.
    VaultStateModel(
        const UserContext& user, const ApplicationContext& application, const Config::VaultStateConfig& looks);

    Data::VaultInterestData Stored;
    std::vector<Data::VaultMilestoneData> VaultMilestoneDatas; // Only chests and currencies are ever paid.

    float GetLastShownTotalCalculatedProgressPercentage() const { return lastShownProgress; }
    float GetNewTotalCalculatedProgressPercentage() const { return progress; }
    int PremiumIapValueMultiplier() const { return config->PremiumIapValueMultiplier; }
    bool WasEmptied() const; // during the visit: a purchase that was pending has come through.

    Data::VaultUnpaidInterestViewData GetCounters() const;
    AssetReference GetGoldPile() const; // None up to the first milestone.
    std::string GetFillText(float fill) const;
    std::string GetFillExplanation() const;
    std::string GetDescription(const Data::VaultMilestoneData& milestone) const;

private:
    const UserContext& user;
    const ApplicationContext& application;
    const Ref<BackendConfigs::VaultConfig> config;
    const Config::VaultStateConfig& looks;
    Data::VaultInterestData lastShown;
    float lastShownProgress = 0;
    float progress = 0;
};

}
