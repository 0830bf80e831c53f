#pragma once

#include "Tovrask.AssetBundles/AssetStore.h"

#include <span>

namespace Tovrask::Bravadon::Config
{

// Lists every kind of authored object, with the folder or file of its objects. The game and the build use it to read
// the content.
std::span<const AssetBundles::AssetKind> AssetKinds();

}
