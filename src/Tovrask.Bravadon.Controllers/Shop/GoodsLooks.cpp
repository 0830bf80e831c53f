#include "Tovrask.Bravadon.Controllers/Shop/GoodsLooks.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOffers.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"
#include "Tovrask.Bravadon.Logic/Shop/CardOffers.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

Views::CharacterOfferViewData DescribeCards(
    const Data::CurrencyData& cards, const Context& context, AssetBundles::IAssetLoaderFactory& assetFactory)
{
    const Localizer& localizer = Localizer::Instance();
    const Config::ICharacterCatalogEntry& character = Need(Logic::TryGetCharacterOfCards(Need(cards.Entry)));
    const Config::RaritiesCatalogEntry& rarity = Need(character.rarity);
    const auto describeAs = [&](const std::string& kindKey)
    {
        return localizer.GetText(
            "shop.character_kind", localizer.GetText(rarity.localizationKey), localizer.GetText(kindKey));
    };

    Views::CharacterOfferViewData data{
        .RarityColor = Views::ToQt(assetFactory.Load<Config::RaritiesViewConfig>(rarity.viewConfig).cardColor),
        .Progress = Logic::GetCardProgress(*context.User.CurrentPlayer(), context.Application, character, cards.Amount),
    };
    if (const auto* const hero = dynamic_cast<const Config::HeroCatalogEntry*>(&character))
    {
        data.Name = localizer.GetText(hero->heroNameKey);
        data.Description = describeAs("reward_grid.hero");
        data.Picture = assetFactory.Load<Config::HeroViewConfig>(hero->viewConfig).heroIconBodySquare;
        return data;
    }

    const auto& champion = *As<const Config::ChampionCatalogEntry>(&character);
    data.Name = localizer.GetText(champion.championNameKey);
    data.Description = describeAs(Need(champion.championClass).localizationKey);
    data.Picture =
        assetFactory.Load<Config::ChampionDetailsViewConfig>(champion.championDetailsViewConfig).ChampionFullTexture;
    data.ClassSprite = champion.championClass->icon;
    data.OriginSprite = Need(champion.origin).icon;
    return data;
}

Views::ChestShopOfferViewData DescribeChest(
    const Config::ChestCatalogEntry& chest, const Context& context, AssetBundles::IAssetLoaderFactory& assetFactory)
{
    const auto& look = assetFactory.Load<Config::ChestViewConfig>(chest.viewConfig);
    return {
        .LocalizedChestName = Localizer::Instance().GetText(look.localizationKey),
        .OfferSprite = assetFactory.Load<Config::ChestUiViewConfig>(chest.uiViewConfig).chestClosedSprite,
        .GlowColor = Views::ToQt(look.glowColor),
        .ChestOfferData = Logic::GetChestOfferData(*context.User.CurrentPlayer(), chest, context.Application),
        .Labels = {chest.showPopularLabel, chest.showBestValueLabel},
    };
}

}
