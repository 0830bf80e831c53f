#include "Base/Format.h"
#include "Base/Unicode.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/Validators.h"

namespace Tovrask::Bravadon::Logic::Validators
{

using namespace BackendConfigs;

namespace
{

const DateTime FirstTokenShop(2023, 11, 1);

std::string TextOf(const std::optional<DateTime>& date) { return date ? date->ToText() : std::string(); }

void ValidateCycle(const DungeonCycleConfig* cycle, ValidationResult& result)
{
    constexpr const char* Name = "DungeonCycleConfig";
    if (!cycle)
        return result.AddValidationError(Name, "Check if it's ok that dungeon cycle config is null");

    result.Expect(!cycle->StartDate || !cycle->EndDate || *cycle->StartDate < *cycle->EndDate, Name,
        Format("Dungeon cycle start date should always be before end date. Start date: {0}, End date: {1}",
            TextOf(cycle->StartDate), TextOf(cycle->EndDate)));
    result.Expect(!IsBlank(cycle->DungeonCycleUid), Name, "Dungeon cycle uid should never be null or empty.");
}

void ValidateCycleFitsShop(
    const DungeonCycleConfig* cycle, const TokenShopBackendConfig* shop, ValidationResult& result)
{
    constexpr const char* Name = "ConfigTkBackendConfig";
    if (!cycle)
        return;
    if (!shop)
        return result.AddValidationError(
            Name, "Dungeon cycle config should never exist without a token shop cycle config.");

    result.Expect(cycle->StartDate && shop->StartDate && *cycle->StartDate >= *shop->StartDate, Name,
        Format("Dungeon cycle config should never have start date ({0}) before token shop start date ({1}).",
            TextOf(cycle->StartDate), TextOf(shop->StartDate)));
    result.Expect(cycle->EndDate && shop->EndDate && *cycle->EndDate <= *shop->EndDate, Name,
        Format("Dungeon cycle config should never have end date ({0}) after token shop end date({1}).",
            TextOf(cycle->EndDate), TextOf(shop->EndDate)));
}

bool HasRewards(const Ref<MysteryItemBonusPackBackendConfig>& item) { return item && !item->Rewards.empty(); }

}

bool IsKnown(const BackendReward& reward, const Config::Catalogs& catalogs)
{
    switch (reward.Type)
    {
    case BackendRewardType::Currency:
        return KnowsBackendId(catalogs.CurrenciesCatalog, reward.Id);
    case BackendRewardType::Chest:
        return KnowsBackendId(catalogs.ChestsCatalog, reward.Id);
    case BackendRewardType::Hero:
        return KnowsBackendId(catalogs.HeroesCatalog, reward.Id);
    case BackendRewardType::Champion:
        return KnowsBackendId(catalogs.ChampionsCatalog, reward.Id);
    case BackendRewardType::Unlockable:
        return Need(catalogs.UnlockablesCatalog).GetEntry(reward.Id) != nullptr;
    }
    return true; // A type that is unknown to this version cannot be checked.
}

void Validate(const BackendReward& reward, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "BackendReward";
    const std::string_view filter = NameOfValue(reward.Filter);
    const auto expectKnown = [&](bool isKnown, std::string_view kind, std::string_view value)
    {
        result.Expect(
            !IsBlank(reward.Id), Name, Format("Id should never be null or empty if the filter is {0}.", filter));
        result.Expect(isKnown, Name, Format("Id ({0}) is not valid for reward {1}: {2}.", reward.Id, kind, value));
    };
    switch (reward.Filter)
    {
    case BackendRewardFilter::Exact:
        return expectKnown(IsKnown(reward, catalogs), "type", NameOfValue(reward.Type));
    case BackendRewardFilter::Random:
    case BackendRewardFilter::RandomUnlocked:
        return result.Expect(
            IsBlank(reward.Id), Name, Format("Id should always be null or empty if the filter is {0}.", filter));
    case BackendRewardFilter::RandomByRarity:
    case BackendRewardFilter::RandomUnlockedByRarity:
        return expectKnown(KnowsBackendId(catalogs.RaritiesCatalog, reward.Id), "filter", filter);
    case BackendRewardFilter::RandomUnlockedByOrigin:
        return expectKnown(KnowsBackendId(catalogs.OriginsCatalog, reward.Id), "filter", filter);
    }
}

void Validate(const ConfigTkBackendConfig* config, ValidationResult& result)
{
    if (!config)
        return;

    ValidateCycle(config->DungeonCycleConfiguration.Get(), result);
    if (DateTime::Now() < FirstTokenShop) // There is no shop to check yet.
        return;

    const TokenShopBackendConfig* shop = config->TokenShopBackendConfig.Get();
    ValidateCycleFitsShop(config->DungeonCycleConfiguration.Get(), shop, result);
    result.Expect(shop && (HasRewards(shop->ChampionMysteryItem) || HasRewards(shop->LegendMysteryItem)),
        "TokenShopBackendConfig", "Token shop mystery items rewards cannot be empty/null!");
}

}
