#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Config;

AssetReference RewardPictures::GetIcon(const CatalogEntry& reward) const
{
    if (const auto* chest = dynamic_cast<const ChestCatalogEntry*>(&reward))
        return assetFactory.Load<ChestUiViewConfig>(chest->uiViewConfig).chestClosedSprite;
    if (const auto* champion = dynamic_cast<const ChampionCatalogEntry*>(&reward))
        return champion->iconChampion;
    if (const auto* hero = dynamic_cast<const HeroCatalogEntry*>(&reward))
        return assetFactory.Load<HeroViewConfig>(hero->viewConfig).heroIconHead;
    if (dynamic_cast<const TokenCurrencyCatalogEntry*>(&reward))
        return GetTokenLook().bigToken;

    // The cards of each character are a currency of their own.
    const auto& currency = *As<const CurrencyCatalogEntry>(&reward);
    if (const ICharacterCatalogEntry* character = Logic::TryGetCharacterOfCards(currency))
        return GetIcon(*character);
    return assetFactory.Load<CurrencyViewConfig>(currency.viewConfig).rewardTrackIcon;
}

AssetReference RewardPictures::GetPile(const CurrencyCatalogEntry& currency) const
{
    if (Logic::TryGetCharacterOfCards(currency))
        return GetIcon(currency); // the character's picture
    if (dynamic_cast<const TokenCurrencyCatalogEntry*>(&currency))
        return GetTokenLook().mediumTokenPile;
    return assetFactory.Load<CurrencyViewConfig>(currency.viewConfig).rewardGridIcon;
}

AssetReference RewardPictures::GetPremiumPile(const CurrencyCatalogEntry& currency) const
{
    if (Logic::TryGetCharacterOfCards(currency) || dynamic_cast<const TokenCurrencyCatalogEntry*>(&currency))
        return GetPile(currency); // Cards and tokens have no special picture for the paid rewards.
    return assetFactory.Load<CurrencyViewConfig>(currency.viewConfig).premiumBattlePassIcon;
}

const RaritiesViewConfig& RewardPictures::GetRarity(const CurrencyCatalogEntry& currency) const
{
    const ICharacterCatalogEntry* character = Logic::TryGetCharacterOfCards(currency);
    return assetFactory.Load<RaritiesViewConfig>(Need(character ? character->rarity : currency.rarity).viewConfig);
}

Data::RewardIconViewData RewardPictures::Describe(const CatalogEntry& reward, int amount) const
{
    if (const auto* chest = dynamic_cast<const ChestCatalogEntry*>(&reward))
        return DescribeChest(*chest);
    if (const auto* character = dynamic_cast<const ICharacterCatalogEntry*>(&reward))
        return DescribeCards(*character, amount);

    // The cards of each character are a currency of their own.
    const auto& currency = *As<const CurrencyCatalogEntry>(&reward);
    if (const ICharacterCatalogEntry* character = Logic::TryGetCharacterOfCards(currency))
        return DescribeCards(*character, amount);
    return DescribeCurrency(currency, amount);
}

const TokenCurrencyViewConfig& RewardPictures::GetTokenLook() const
{
    return assetFactory.Load<TokenCurrencyViewConfig>(
        Logic::GetCurrentTokenCreative(context.Application).tokenViewConfig);
}

Data::RewardIconViewData RewardPictures::DescribeChest(const ChestCatalogEntry& chest) const
{
    const auto& sprites = assetFactory.Load<ChestUiViewConfig>(chest.uiViewConfig);
    return {
        .Icon = sprites.chestClosedSprite,
        .ClaimedIcon = sprites.chestOpenSprite,
        .Name = Localizer::Instance().GetText(assetFactory.Load<ChestViewConfig>(chest.viewConfig).localizationKey),
    };
}

Data::RewardIconViewData RewardPictures::DescribeCards(const ICharacterCatalogEntry& character, int amount) const
{
    const auto* hero = dynamic_cast<const HeroCatalogEntry*>(&character);
    const std::string& nameKey = hero ? hero->heroNameKey : As<const ChampionCatalogEntry>(&character)->championNameKey;
    return {
        .Icon = GetIcon(character),
        .CardColor = GetRarity(Need(character.upgradeCurrency)).cardColor,
        .AmountText = "x" + std::to_string(amount),
        .Name = Localizer::Instance().GetText(nameKey),
    };
}

Data::RewardIconViewData RewardPictures::DescribeCurrency(const CurrencyCatalogEntry& currency, int amount) const
{
    return {
        .Icon = GetPile(currency),
        .AmountText = std::to_string(amount),
        .Name = Localizer::Instance().GetText(assetFactory.Load<CurrencyViewConfig>(currency.viewConfig).nameKey),
    };
}

}
