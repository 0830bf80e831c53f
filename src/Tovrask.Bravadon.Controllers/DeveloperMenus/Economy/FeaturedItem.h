#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct TokenShopBackendConfig;
}

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;
}

namespace Tovrask::Bravadon::Controllers
{

Ref<BackendConfigs::TokenShopBackendConfig> GetTokenShop(const Logic::ApplicationContext& application); // Throws.

// Puts the next of some characters into the window of the token shop. Shops that are open show it when opened again.
void ShowNextFeaturedItem(const Logic::ApplicationContext& application);

}
