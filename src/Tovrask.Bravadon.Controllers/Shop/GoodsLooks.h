#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Views/Shop/CharacterOfferUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ChestShopOfferUiView.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
}

namespace Tovrask::Bravadon::Controllers
{

Views::CharacterOfferViewData DescribeCards(
    const Data::CurrencyData& cards, const Context& context, AssetBundles::IAssetLoaderFactory& assetFactory);
Views::ChestShopOfferViewData DescribeChest(
    const Config::ChestCatalogEntry& chest, const Context& context, AssetBundles::IAssetLoaderFactory& assetFactory);

}
