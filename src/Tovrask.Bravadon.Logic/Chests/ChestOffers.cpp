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
    if (rows.empty())
        return slot.minAmount;

    const auto lowestRow = std::ranges::min_element(rows, {}, [](const auto& row) { return row->MinAmount; });
    return (*lowestRow)->MinAmount;
}

bool CanGiveCards(const ChestModelConfig& chest, const RaritiesCatalogEntry& rarity, const LootRewardGenerator& loot)
{
    for (const ChestRewardConfig& slot : chest.rewards)
    {
        const ChestRewardQuery& query = slot.chestRewardQuery;
        if (!query.currency && !loot.GetRewardable(query.currencyType, &rarity).empty())
            return true;
    }
    return false;
}

const RaritiesCatalogEntry* GetGuaranteedOrLowestRarity(const ChestRewardsRarityConfig& chances,
    const ChestModelConfig& chest, const LootRewardGenerator& loot, const RaritiesCatalog& rarities)
{
    const RaritiesCatalogEntry* lowest = nullptr;
    for (const auto& row : chances.RarityConfigs)
    {
        const RaritiesCatalogEntry& rarity = rarities.GetByBackendId(row->RarityId);
        if (row->Guaranteed && CanGiveCards(chest, rarity, loot))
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
    const ChestModelConfig& model = Need(chest.modelConfig);
    Data::ChestOfferData offer;
    std::optional<int> fewestCards;
    for (const ChestRewardConfig& slot : model.rewards)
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

    const ChestRewardsRarityConfig* chestChances = chances.GetConfigForChest(chest.backendId);
    if (!chestChances)
        return offer;

    const LootRewardGenerator loot(player, application);
    if (const RaritiesCatalogEntry* rarity =
            GetGuaranteedOrLowestRarity(*chestChances, model, loot, *application.Catalogs.RaritiesCatalog))
    {
        offer.CardsOfRarityInChest = fewestCards.value_or(0);
        offer.ChestRarity = Localizer::Instance().GetText(rarity->localizationKey);
        offer.GuarrentiedCardRarityId = rarity->id;
        offer.RarityIcon = rarity->characterLevelBadge;
    }
    return offer;
}

}
