#include "Tovrask.Bravadon.Controllers/Characters/CharacterLooks.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Controllers
{

// Giants get no class icon. Their catalog entries name a class of champions, but in battles they belong to the class
// "Giant", which has no icon.
Views::ChampionDetailsPictures GetChampionDetailsPictures(
    const Config::ChampionCatalogEntry& champion, AssetBundles::IAssetLoaderFactory& assetFactory)
{
    const auto& config = assetFactory.Load<Config::ChampionDetailsViewConfig>(champion.championDetailsViewConfig);
    Views::ChampionDetailsPictures pictures{.ChampionFullTexture = config.ChampionFullTexture};
    if (champion.championClass && champion.Specification().ClassSpecification == champion.championClass->SynergyBase())
        pictures.ClassIcon = champion.championClass->icon;
    if (champion.origin)
    {
        pictures.OriginIcon = champion.origin->icon;
        pictures.OriginColor = Views::ToQt(champion.origin->uiColor);
    }
    if (champion.rarity)
        pictures.RarityColor =
            Views::ToQt(assetFactory.Load<Config::RaritiesViewConfig>(champion.rarity->viewConfig).cardColor);
    pictures.AbilityIcon =
        config.ChampionAbilityIcon.RuntimeKeyIsValid() ? config.ChampionAbilityIcon : pictures.ClassIcon;
    return pictures;
}

std::string GetPriceText(const CharacterOffer& offer, const Context& context)
{
    const Data::CurrencyData& price = *offer.PurchasePriceCurrency;
    return Format("{0}{1}", price.Amount, Logic::GetSpriteText(Need(price.Entry), context.Application));
}

}
