#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Views/Shop/ShopPopupUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// The base of the popups that sell something for a currency of the game. It shows the price and whether the player can
// pay it, and closes. Whoever derives from it shows the goods and buys them.
class ShopPopupControllerBase : public StateController<Views::ShopPopupUiView>
{
public:
    const Ref<Data::CurrencyData> PriceCurrency;

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    ShopPopupControllerBase(Controllers::Context& context, std::string id, Ref<Data::CurrencyData> price,
        std::function<void()> onLackCurrency);

    // The player can pay. True: he has, and the buttons answer no more.
    virtual bool Buy() = 0;

    bool HasEnoughCurrency() const;
    bool IsPriceInTokens() const;

    void OnCreate() override;
    void OnBringToFront() override;
    void OnTransitionInCompleted() override;

private:
    void RequestPurchase();
    void WobbleWhatIsLacking();

    const std::function<void()> onLackCurrency;
    bool isBought = false;
};

template<class TUiView>
class ShopPopupController : public ShopPopupControllerBase
{
public:
    TUiView& UiView() { return *As<TUiView>(&ShopPopupControllerBase::UiView()); }

protected:
    using ShopPopupControllerBase::ShopPopupControllerBase;
};

}
