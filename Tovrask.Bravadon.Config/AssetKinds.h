#pragma once

#include "Tovrask.AssetBundles/AssetStore.h"

#include <span>

namespace Tovrask::Bravadon::Config
{

// Every kind of authored object and the folder where it lies. Both the game and the build read the content by it.
std::span<const AssetBundles::AssetKind> AssetKinds();

}
