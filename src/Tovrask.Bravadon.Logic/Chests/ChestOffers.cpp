#include "Tovrask.Bravadon.Logic/Chests/ChestOffers.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Chests/ChestRewardConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsConfigs.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;

namespace
{

int GetChestRewardMinAmount(const ChestRewardConfig& slot, const ChestRewardsAmountConfig* amounts)
{
    if (!amounts)
        return slot.minAmount;

    const auto rows =
        ChestRewardsAmountConfigHelper::GetAvailableConfigsForReward(*amounts, slot.chestRewardQuery.currencyType);
    const auto least = std::ranges::min_element(rows, {}, [](const auto& row) { return row->MinAmount; });
    return least == rows.end() ? slot.minAmount : (*least)->MinAmount;
}

const RaritiesCatalogEntry* GetGuaranteedRarity(const ChestRewardsRarityConfig& chances,
    const RaritiesCatalog& rarities, const std::function<bool(const RaritiesCatalogEntry&)>& canGive)
{
    const RaritiesCatalogEntry* lowest = nullptr;
    for (const auto& row : chances.RarityConfigs)
    {
        const RaritiesCatalogEntry& rarity = rarities.GetByBackendId(row->RarityId);
        if (row->Guaranteed && canGive(rarity))
            return &rarity;
        if (!lowest || rarities.GetIndexOf(rarity) < rarities.GetIndexOf(*lowest))
            lowest = &rarity;
    }
    return lowest;
}

}

Data::ChestOfferData GetChestOfferData(
    const Data::PlayerUserData& player, const ChestCatalogEntry& chest, const ApplicationContext& application)
{
    const ChestRewardsAmountConfigs amounts(application.Configurations.Get(&CdnItemConfigs::ChestRewardsAmountConfigs));
    const ChestRewardsRarityConfigs chances(application.Configurations.Get(&CdnItemConfigs::ChestRewardsRarityConfigs));
    Data::ChestOfferData offer;
    std::optional<int> fewestCards;
    for (const ChestRewardConfig& slot : Need(chest.modelConfig).rewards)
    {
        const int least = GetChestRewardMinAmount(slot, amounts.GetConfigForChest(chest.backendId));
        const CurrencyType type = slot.chestRewardQuery.currencyType;
        if (type == CurrencyType::Basic)
            offer.GoldCurrencyInChest += least;
        if (type == CurrencyType::Champion || type == CurrencyType::Hero)
        {
            offer.CardsInChest += least;
            fewestCards = std::min(least, fewestCards.value_or(least));
        }
    }

    const LootRewardGenerator loot(player, application);
    const auto canGive = [&](const RaritiesCatalogEntry& rarity)
    {
        return std::ranges::any_of(chest.modelConfig->rewards,
            [&](const ChestRewardConfig& slot)
            {
                const ChestRewardQuery& query = slot.chestRewardQuery;
                return !query.currency && !loot.GetRewardable(query.currencyType, &rarity).empty();
            });
    };
    const auto* rows = chances.GetConfigForChest(chest.backendId);
    if (const auto* rarity =
            rows ? GetGuaranteedRarity(*rows, *application.Catalogs.RaritiesCatalog, canGive) : nullptr)
    {
        offer.CardsOfRarityInChest = fewestCards.value_or(0);
        offer.ChestRarity = Localizer::Instance().GetText(rarity->localizationKey);
        offer.GuarrentiedCardRarityId = rarity->id;
        offer.RarityIcon = rarity->characterLevelBadge;
    }
    return offer;
}

}
