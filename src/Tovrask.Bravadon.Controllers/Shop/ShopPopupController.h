#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Views/Shop/ShopPopupUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// The base of popups that sell something for a currency of the game. It shows the price and whether the player can pay
// it, and it closes the popup. Derived classes show the goods and buy them.
class ShopPopupControllerBase : public StateController<Views::ShopPopupUiView>
{
public:
    const Ref<Data::CurrencyData> PriceCurrency;

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    template<class Args>
    ShopPopupControllerBase(Controllers::Context& context, std::string id, const Args& args)
        : ShopPopupControllerBase(context, std::move(id), args.PriceCurrency, args.CanBeHad, args.OnLackCurrency)
    {
    }

    // Called when the player taps the button and can pay. Returns true if the player has paid. The button then does
    // nothing any more.
    virtual bool TryBuy() = 0;

    bool HasEnoughCurrency() const;
    bool IsPriceInTokens() const;

    void OnCreate() override;
    void OnBringToFront() override;
    void OnTransitionInCompleted() override;

private:
    ShopPopupControllerBase(Controllers::Context& context, std::string id, Ref<Data::CurrencyData> price,
        std::function<bool()> canBeHad, std::function<void()> onLackCurrency);

    void RequestPurchase();
    void WobbleWhatIsLacking();

    const std::function<bool()> canBeHad;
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
