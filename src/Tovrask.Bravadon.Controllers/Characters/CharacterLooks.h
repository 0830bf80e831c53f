#pragma once

#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsCardView.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

// What the screens that show a character in full share.
namespace Tovrask::Bravadon::Controllers
{

Views::ChampionDetailsPictures GetChampionDetailsPictures(
    const Config::ChampionCatalogEntry& champion, AssetBundles::IAssetLoaderFactory& assetFactory);

std::string GetPriceText(const CharacterOffer& offer, const Context& context); // Tokens look as in the current cycle.

}
