#include "Tovrask.Bravadon.Logic/Vault/VaultRules.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr std::array Kinds = {&VaultInterestData::HeroDuplicates, &VaultInterestData::ChampionDuplicates,
    &VaultInterestData::SoftCurrency, &VaultInterestData::PremiumCurrency};

}

bool IsVaultEnabled(const BackendConfigs::VaultConfig& config, const StoreInfo& store, const Config::IapsCatalog& iaps)
{
    using enum Config::InAppPurchaseHandlerType;
    const auto isSold = [&](Config::InAppPurchaseHandlerType type)
    {
        const auto product = std::ranges::find(iaps.entries, type, &Config::IapCatalogEntry::handlerType);
        return product != iaps.entries.end() && store.GetStoreIapPack((*product)->id);
    };
    return config.Enabled && isSold(VaultStandard) && isSold(VaultPremium);
}

Ref<VaultInterestData> GetVaultLimits(const BackendConfigs::VaultConfig& config)
{
    auto limits = New<VaultInterestData>();
    limits->HeroDuplicates = config.Vizodiz->MaxAmount;
    limits->ChampionDuplicates = config.Champions->MaxAmount;
    limits->SoftCurrency = config.Coins->MaxAmount;
    limits->PremiumCurrency = config.Gems->MaxAmount;
    return limits;
}

float GetVaultProgress(const VaultInterestData& amounts, const VaultInterestData& limits)
{
    float progress = 0;
    for (const auto kind : Kinds) // Each kind is a quarter of the vault, even if its limit is 0.
        if (limits.*kind > 0)
            progress += static_cast<float>(amounts.*kind) / static_cast<float>(limits.*kind) / Kinds.size();
    return progress;
}

Ref<VaultInterestData> GetReachableVaultLimits(const PlayerUserData& player, const ApplicationContext& application)
{
    auto limits = GetVaultLimits(*application.Configurations.Get(&BackendConfigs::CdnItemConfigs::VaultConfig));
    const LootRewardGenerator loot(player, application);
    if (!loot.IsAnybodyInNeed(Config::CurrencyType::Hero))
        limits->HeroDuplicates = 0;
    if (!loot.IsAnybodyInNeed(Config::CurrencyType::Champion))
        limits->ChampionDuplicates = 0;
    return limits;
}

float GetVaultProgress(
    const VaultInterestData& amounts, const PlayerUserData& player, const ApplicationContext& application)
{
    const Ref<VaultInterestData> reachable = GetReachableVaultLimits(player, application);
    const auto parts = std::ranges::count_if(Kinds, [&](const auto kind) { return (*reachable).*kind > 0; });
    const float ofReachable =
        GetVaultProgress(amounts, *reachable) * Kinds.size() / static_cast<float>(std::max<ptrdiff_t>(parts, 1));

    // Cards that were stored earlier still count, even if the player needs no more of them.
    const auto limits = GetVaultLimits(*application.Configurations.Get(&BackendConfigs::CdnItemConfigs::VaultConfig));
    return std::max(ofReachable, GetVaultProgress(amounts, *limits));
}

void AddInterest(VaultData& vault, const VaultInterestData& interest, const BackendConfigs::VaultConfig& config)
{
    const Ref<VaultInterestData> limits = GetVaultLimits(config);
    for (const auto kind : Kinds)
    {
        int& stored = (*vault.StoredVaultInterest).*kind;
        stored = static_cast<int>(std::min<int64_t>(int64_t{stored} + interest.*kind, (*limits).*kind));
    }
}

bool HasNotProcessedCurrencies(const VaultNotProcessedCurrenciesData& queue)
{
    return std::ranges::any_of(std::array{queue.SoftCurrency, queue.PremiumCurrency, queue.Heroes, queue.Champions},
        [](const auto& entry) { return entry->GainedAmount > 0 || entry->SpentAmount > 0; });
}

void EmptyVaultAndQueue(VaultData& vault)
{
    vault.StoredVaultInterest = New<VaultInterestData>();
    vault.LastShownVaultProgress = New<VaultInterestData>();
    vault.LastShownVaultCurrencyBarProgress = New<VaultInterestData>();
    vault.NotProcessedCurrenciesData = New<VaultNotProcessedCurrenciesData>();
}

int GetTotal(const VaultInterestData& amounts)
{
    int total = 0;
    for (const auto kind : Kinds)
        total += amounts.*kind;
    return total;
}

VaultInterestData GetLarger(const VaultInterestData& one, const VaultInterestData& other)
{
    VaultInterestData larger;
    for (const auto kind : Kinds)
        larger.*kind = std::max(one.*kind, other.*kind);
    return larger;
}

void UpdateLastShown(VaultData& vault) { vault.LastShownVaultProgress = Clone(vault.StoredVaultInterest); }

void UpdateLastShownCurrencyBarVaultData(VaultData& vault)
{
    vault.LastShownVaultCurrencyBarProgress = Clone(vault.StoredVaultInterest);
}

}
