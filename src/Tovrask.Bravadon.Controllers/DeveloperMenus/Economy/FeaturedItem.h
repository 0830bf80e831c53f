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

// Throws if the backend has no token shop.
Ref<BackendConfigs::TokenShopBackendConfig> GetTokenShop(const Logic::ApplicationContext& application);

// Features the next character of a fixed list in the token shop. An open shop shows the change only after it is opened
// again.
void ShowNextFeaturedItem(const Logic::ApplicationContext& application);

}
