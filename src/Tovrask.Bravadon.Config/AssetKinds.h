#pragma once

#include "Tovrask.AssetBundles/AssetStore.h"

#include <span>

namespace Tovrask::Bravadon::Config
{

// Every kind of authored object and the folder or file where it lies. The game and the build read the content by it.
std::span<const AssetBundles::AssetKind> AssetKinds();

}
