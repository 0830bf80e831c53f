#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferPictures.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOffersDefaultConfig.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopStateModels.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Config;

namespace
{

void DescribeBundle(const Data::BundleSpecialOfferData& bundle, Views::OfferViewData& data)
{
    Data::BundleSpecialOfferData availablePart = bundle;
    std::erase_if(availablePart.Packs, [](const auto& pack) { return pack.IsSoldOut(); });
    const auto* const cheapest = Logic::GetOfferPackWithLowestPrice(availablePart); // null if all packs are sold out
    data.IsSoldOut = !cheapest;
    data.Price = cheapest ? cheapest->FormattedPrice : Localizer::Instance().GetText("iap.tiers.all_purchased");
    data.HasTimer = bundle.Duration.has_value();
}

void SetTierColors(
    Views::TierViewBaseData& data, const std::vector<SpecialOfferDefaultTierValuesConfig>& colors, int tierNumber)
{
    if (colors.empty())
        return;

    // If there are more tiers than colors, the last colors are also used for the remaining tiers.
    const int index = std::min(tierNumber, static_cast<int>(colors.size())) - 1;
    data.BackGroundColor = At(colors, index).backgroundColor;
    data.PurchaseLimitBackgroundColor = At(colors, index).purchaseLimitBackgroundColor;
}

// Removes the coins from the rewards. Returns their amount as a text, or an empty text if there are no coins.
std::string TakeCoins(std::vector<Data::SpecialOfferRewardData>& rewards, const Logic::ApplicationContext& application)
{
    Data::CurrencyData coins(application.Catalogs.CurrenciesCatalog->softCurrency, 0);
    const auto isOfCoins = [&coins](const Data::SpecialOfferRewardData& reward)
    { return reward.Reward == coins.Entry; };
    for (const Data::SpecialOfferRewardData& reward : rewards)
    {
        if (isOfCoins(reward))
            coins.Amount += reward.Amount;
    }
    std::erase_if(rewards, isOfCoins);
    return coins.Amount > 0 ? Logic::GetFormattedRewardAmount(coins, application) : "";
}

}

Views::OfferViewData SpecialOfferPictures::DescribeOffer(const Data::SpecialOfferData& offer) const
{
    const SpecialOfferDefaultValuesConfig& look = looks.TryGetOfferFromId(offer.CreativePackId);
    Views::OfferViewData data{
        .Title = offer.LocalizedTitle,
        .BundleSprite = look.backgroundSprite,
        .BundleImagePrefab = TryLoad(look.bundleImagePrefab),
    };
    if (!look.defaultTierValuesConfig.empty())
        data.BackgroundColor = look.defaultTierValuesConfig.front().backgroundColor;

    if (const auto* starter = dynamic_cast<const Data::StarterPackSpecialOfferData*>(&offer))
        DescribeStarterPack(starter->Pack, data);
    else
        DescribeBundle(*As<const Data::BundleSpecialOfferData>(&offer), data);
    return data;
}

void SpecialOfferPictures::DescribeStarterPack(const Data::SpecialOfferPackData& pack, Views::OfferViewData& data) const
{
    data.Price = pack.FormattedPrice;
    data.ValueLabel = Logic::GetLocalizedValueText(pack.Value);
    data.Rewards = DescribeRewards(pack.Rewards);
}

Views::TierViewBaseData SpecialOfferPictures::DescribeTier(const Data::ShopTierPackData& tier) const
{
    const Localizer& localizer = Localizer::Instance();
    const SpecialOfferDefaultValuesConfig& look = looks.TryGetOfferFromId(tier.Offer->CreativePackId);
    const Data::SpecialOfferPackData& pack = tier.Pack;
    Views::TierViewBaseData data{
        // The key is also misspelled in the text files.
        .LocalizedTierTitle = localizer.GetText("iap.speical_offers_tier", tier.Number),
        .Price = tier.IsSoldOut() ? localizer.GetText("iap.tiers.all_purchased") : pack.FormattedPrice,
        .LocalizedValueText = Logic::GetLocalizedValueText(pack.Value),
        .PurchasesText = localizer.GetText("iap.special_offers_tier_purchased", pack.NumberOfPurchases, pack.Limit),
        // With several packs, these large pictures would make the page too long.
        .BundleSprite = tier.Offer->Packs.size() == 1 ? look.backgroundSprite : AssetReference(),
        .IsSoldOut = tier.IsSoldOut(),
    };
    SetTierColors(data, look.defaultTierValuesConfig, tier.Number);

    std::vector<Data::SpecialOfferRewardData> rewards = pack.Rewards;
    if (look.useWideCoinsCell)
        data.WideCoinsText = TakeCoins(rewards, context.Application); // The coins get no cell among the other rewards.
    data.Cells = DescribeRewards(rewards);
    data.AmountPerRow = looks.TryGetDistributionConfigFromAmount(static_cast<int>(data.Cells.size())).amountPerRow;
    return data;
}

std::vector<Views::TierCellData> SpecialOfferPictures::DescribeRewards(
    const std::vector<Data::SpecialOfferRewardData>& rewards) const
{
    std::vector<Views::TierCellData> cells;
    for (const Data::SpecialOfferRewardData& reward : rewards)
    {
        if (!dynamic_cast<const RaritiesCatalogEntry*>(reward.Reward))
            cells.push_back(DescribeReward(reward));
    }
    return cells;
}

Views::TierCellData SpecialOfferPictures::DescribeReward(const Data::SpecialOfferRewardData& reward) const
{
    Views::TierCellData cell{
        .Reward = RewardPictures(context, assetFactory).Describe(Need(reward.Reward), reward.Amount)};
    const CurrenciesCatalog& currencies = *context.Application.Catalogs.CurrenciesCatalog;
    if (dynamic_cast<const ChestCatalogEntry*>(reward.Reward))
    {
        cell.IsChest = true;
        cell.Reward.AmountText = "x" + std::to_string(reward.Amount);
    }
    else if (dynamic_cast<const ICharacterCatalogEntry*>(reward.Reward))
    {
        DescribeCharacter(reward, cell);
    }
    else if (reward.Reward == currencies.softCurrency || reward.Reward == currencies.premiumCurrency)
    {
        DescribePile(reward, cell);
    }

    if (!reward.LocalizedDescription.empty())
        cell.Reward.Name = reward.LocalizedDescription;
    return cell;
}

// Larger amounts of gold or gems are shown as larger piles.
void SpecialOfferPictures::DescribePile(const Data::SpecialOfferRewardData& reward, Views::TierCellData& cell) const
{
    const Data::CurrencyData currency(As<const CurrencyCatalogEntry>(reward.Reward), reward.Amount);
    const ShopCurrencyAsset& pile = Logic::GetCurrencyAsset(currency, *looks.shopCurrencyConfig, context.Application);
    cell.Reward.Icon = pile.currencyImage;
    cell.Reward.AmountText = Logic::GetFormattedRewardAmount(reward.Amount);
    cell.Vfx = TryLoad(pile.specialOffersTierVfxPrefab);
}

// Random characters are shown face down, because the character may change each time the offer is read.
void SpecialOfferPictures::DescribeCharacter(
    const Data::SpecialOfferRewardData& reward, Views::TierCellData& cell) const
{
    const auto* const champion = dynamic_cast<const ChampionCatalogEntry*>(reward.Reward);
    if (reward.IsRandom)
    {
        cell.Reward.IsFaceDown = true;
        cell.Reward.Name = Localizer::Instance().GetText(champion ? "shop.random_champion" : "shop.random_hero");
        return;
    }

    const auto getLevel = champion ? Logic::GetChampionLevel : Logic::GetHeroLevel;
    cell.CharacterLevel = getLevel(*context.User.CurrentPlayer(), reward.Reward->id);
    cell.LevelBadgeSprite = As<const ICharacterCatalogEntry>(reward.Reward)->rarity->characterLevelBadge;
    if (champion)
    {
        cell.OriginSprite = champion->origin->icon;
        cell.ClassSprite = champion->championClass->icon;
    }
}

const AssetBundles::ViewTemplate* SpecialOfferPictures::TryLoad(const AssetReference& view) const
{
    return view.RuntimeKeyIsValid() ? &assetFactory.Load<AssetBundles::ViewTemplate>(view) : nullptr;
}

}
