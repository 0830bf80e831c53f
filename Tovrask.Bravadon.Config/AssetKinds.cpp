#include "Tovrask.Bravadon.Config/AssetKinds.h"

#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Localization/LocalizationAsset.h"

namespace Tovrask::Bravadon::Config
{

using AssetBundles::KindOf;

std::span<const AssetBundles::AssetKind> AssetKinds()
{
    static constexpr AssetBundles::AssetKind kinds[] = {
        KindOf<StartupStateConfig>("startup"),
        KindOf<Localization::LocalizationAsset>("texts/"),

        KindOf<ScreenStatesCatalog>("catalogs/ScreenStates"),
        KindOf<ScreenStateCatalogEntry>("screens/"),
    };
    return kinds;
}

}
