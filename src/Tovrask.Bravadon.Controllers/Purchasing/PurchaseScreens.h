#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <functional>

namespace Tovrask::Store
{
struct InAppPurchaseData;
}

namespace Tovrask::Bravadon::Data
{
struct PurchaseData;
}

namespace Tovrask::Bravadon::Controllers
{

// Each callback is called after the screen has closed. After a success, the player already has the goods. The player is
// also saved, unless the device's storage is full.
struct InAppPurchaseBuyStateArgs
{
    using Callback = std::function<void(std::shared_ptr<const Data::PurchaseData>)>;

    Ref<Store::InAppPurchaseData> InAppPurchaseData;
    Callback OnBuySuccess;
    Callback OnBuyPending;
    Callback OnBuyError; // also when the player cancels
};

// Every purchase with real money goes through this screen.
State NewInAppPurchaseBuyState(Context& context, InAppPurchaseBuyStateArgs args);

// Shows the tokens that came with a pack of gems, with the picture of the pile that the shop showed. The player already
// has the tokens.
State NewIapTokensReceivedPopupState(Context& context, int rewardedTokens, AssetReference pile = {});

}
