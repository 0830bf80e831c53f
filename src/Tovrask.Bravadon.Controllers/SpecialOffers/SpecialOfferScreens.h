#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOfferData.h"

#include <functional>

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Controllers
{

struct SpecialOfferPopupStateArgs
{
    std::shared_ptr<const Data::SpecialOfferData> SpecialOfferData;
    bool IsFirstTimePopup = false;
};

struct OfferTierStateArgs
{
    std::shared_ptr<const Data::SpecialOfferData> SpecialOfferData; // a bundle
    std::string SourceStateId;
};

// If the purchase is cancelled, fails or is pending, neither callback is called.
struct SpecialOfferPurchaseStateArgs
{
    std::shared_ptr<const Data::SpecialOfferData> OfferData;
    Data::SpecialOfferPackData PackData;
    std::function<void()> OnBuySuccess;                // before the rewards are shown
    std::function<void()> OnRewardPresentingCompleted; // when the last screen with rewards closes
};

State NewSpecialOfferPopupState(Context& context, SpecialOfferPopupStateArgs args);
State NewOfferTierState(Context& context, OfferTierStateArgs args);
State NewSpecialOfferPurchaseState(Context& context, SpecialOfferPurchaseStateArgs args);

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewSpecialOfferAutoOpen(
    Context& context, ScreenStack::IStateBase& screen);

}
