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

// When the outcome of the purchase is known, the screen closes and then calls the callback for this outcome. Before
// OnBuySuccess is called, the player has already received the goods.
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
