#pragma once

#include "Tovrask.Bravadon.Data/Restore/RestoreUiData.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Returns what the restore screen shows of a saved game, except its hero.
Data::RestoreUiData GetRestoreUiData(const ApplicationContext& application, const Data::PlayerUserData& player,
    AssetBundles::IAssetLoaderFactory& assets);

}
