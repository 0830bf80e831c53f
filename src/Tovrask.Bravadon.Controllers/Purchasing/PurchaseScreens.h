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

// Each callback comes after the screen has closed. At a success the player has the goods already, and is saved unless
// the device is full.
struct InAppPurchaseBuyStateArgs
{
    using Callback = std::function<void(std::shared_ptr<const Data::PurchaseData>)>;

    Ref<Store::InAppPurchaseData> InAppPurchaseData;
    Callback OnBuySuccess;
    Callback OnBuyPending;
    Callback OnBuyError; // also when the player cancels
};

// Every purchase with real money goes through it.
State NewInAppPurchaseBuyState(Context& context, InAppPurchaseBuyStateArgs args);

// Shows the tokens that came with a pack of gems, as they lay there. The player has them already.
State NewIapTokensReceivedPopupState(Context& context, int rewardedTokens, AssetReference pile = {});

}
