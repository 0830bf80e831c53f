#include "Tovrask.Bravadon.Logic/TokenShop/MysteryItemGenerator.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopPopupStateConfigs.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

namespace
{

const ICharacterCatalogEntry* TryGetCharacter(const Catalogs& catalogs, CurrencyType type, std::string_view id)
{
    if (type == CurrencyType::Hero)
        return catalogs.HeroesCatalog->GetEntry(id);
    return catalogs.ChampionsCatalog->GetEntry(id);
}

// A random reward of the pack decides whether the pack gives a hero or a champion. If the pack has no rewards, its id
// decides.
std::optional<CurrencyType> DrawKind(const MysteryItemBonusPackBackendConfig& pack,
    const ShopMysteryItemPopupStateConfig& config, const Catalogs& catalogs)
{
    if (pack.Rewards.empty())
    {
        if (pack.Id == Need(config.mysteryHeroLootRewardCatalogEntry).id)
            return CurrencyType::Hero;
        if (pack.Id == Need(config.mysteryChampionLootRewardCatalogEntry).id)
            return CurrencyType::Champion;
        return std::nullopt;
    }

    const std::string& id = Random::Pick(pack.Rewards)->Id;
    if (TryGetCharacter(catalogs, CurrencyType::Hero, id))
        return CurrencyType::Hero;
    if (TryGetCharacter(catalogs, CurrencyType::Champion, id))
        return CurrencyType::Champion;
    return std::nullopt;
}

Characters GetFeaturedThatNeedCards(const MysteryItemBonusPackBackendConfig& pack, CurrencyType kind,
    const PlayerUserData& player, const ApplicationContext& application)
{
    Characters featured;
    for (const auto& row : pack.Rewards)
        if (const ICharacterCatalogEntry* character = TryGetCharacter(application.Catalogs, kind, row->Id);
            character && NeedsCards(player, application, *character))
            featured.push_back(character);
    return featured;
}

}

const ICharacterCatalogEntry* RollForCharacter(const MysteryItemBonusPackBackendConfig& pack,
    const ShopMysteryItemPopupStateConfig& config, const PlayerUserData& player, const ApplicationContext& application)
{
    const std::optional<CurrencyType> kind = DrawKind(pack, config, application.Catalogs);
    if (!kind)
        return nullptr;

    const auto* lootReward = kind == CurrencyType::Hero ? config.mysteryHeroLootRewardCatalogEntry
                                                        : config.mysteryChampionLootRewardCatalogEntry;
    const RarityRows weights = GetLootRarityRows(application, Need(lootReward));
    const LootRewardGenerator loot(player, application);
    const Characters featured = GetFeaturedThatNeedCards(pack, *kind, player, application);
    // A featured character is also given if no other character needs cards.
    const bool isFeaturedDrawn = Random::Range(0.0f, 1.0f) < pack.FeaturedItemRollChance;
    if (isFeaturedDrawn || !loot.IsAnybodyInNeed(*kind))
        if (const ICharacterCatalogEntry* character = SelectCharacterByRarity(featured, weights))
            return character;
    return loot.GenerateRandomCharacter(*kind, weights);
}

bool IsMysteryItemOfUse(const MysteryItemBonusPackBackendConfig& pack, CurrencyType kind, const PlayerUserData& player,
    const ApplicationContext& application)
{
    return !GetFeaturedThatNeedCards(pack, kind, player, application).empty() ||
           LootRewardGenerator(player, application).IsAnybodyInNeed(kind);
}

}
