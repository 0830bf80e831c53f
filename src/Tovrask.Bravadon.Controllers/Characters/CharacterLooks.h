#pragma once

#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsCardView.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

// Functions for all screens that show the details of a character.
namespace Tovrask::Bravadon::Controllers
{

Views::ChampionDetailsPictures GetChampionDetailsPictures(
    const Config::ChampionCatalogEntry& champion, AssetBundles::IAssetLoaderFactory& assetFactory);

// Returns the price with the icon of its currency. The icon of tokens depends on the current cycle of the token shop.
std::string GetPriceText(const CharacterOffer& offer, const Context& context);

}
