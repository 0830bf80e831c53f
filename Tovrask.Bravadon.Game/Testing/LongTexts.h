#pragma once

#include "Tovrask.AssetBundles/BundleResources.h"

namespace Tovrask::Bravadon::Game
{

// Makes the English texts a third longer, as a translation would. They stay so for as long as the answer is held.
std::shared_ptr<const Shared> LengthenTexts(AssetBundles::BundleResources& resources);

}
