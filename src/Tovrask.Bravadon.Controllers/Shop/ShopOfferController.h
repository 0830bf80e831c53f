#pragma once

#include "Base/Event.h"
#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Countdowns/CountdownTimerController.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateTimers.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Data/Shop/ShopData.h"
#include "Tovrask.Bravadon.Views/Shop/ShopOfferSectionCellUiView.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Views
{
struct ShopCurrencyViewData;
}

namespace Tovrask::Bravadon::Controllers
{

// The screen that shows an offer, and what it lends to it.
struct ShopPlace
{
    Controllers::Context& Context;
    ScreenStack::ScreenMachine& Machine;
    ScreenStack::IStateBase& Screen;
    AssetBundles::IAssetLoaderFactory& AssetFactory;
    StateTimers& Timers;
    bool IsPopup = false;
};

// Runs one cell of a shop's list. By itself it is a notice, whose text is in its template.
class ShopOfferController : public std::enable_shared_from_this<ShopOfferController>
{
public:
    using Offer = std::shared_ptr<const Data::IShopOfferData>;

    ShopOfferController(const ShopPlace& place, AssetReference view, Offer data = nullptr)
        : View(std::move(view)), OfferData(std::move(data)), place(place)
    {
    }
    virtual ~ShopOfferController() = default;

    const AssetReference View; // the template of its cell
    const Offer OfferData;     // May be null.

    Event<Offer> OnOfferClicked;
    Event<Offer> OnBuySuccess;
    Event<> OnLackCurrency;
    Event<> OnShopRefreshRequested; // What it shows is out of date.

    // For analytics, from the kinds that report to them.
    Event<> OnOfferBecameVisible;
    Event<> OnOfferWasClicked;
    Event<std::shared_ptr<const Data::CurrencyPurchaseData>> OnOfferBuySuccess;

    virtual bool IsPaidWithMoney() const { return false; }

    // Fills its cell and listens to it. It keeps that cell, and is disposed before it is asked to fill it again.
    virtual void SetUpViewData(Views::ShopOfferSectionCellUiView&) {}
    virtual void Dispose(); // Whoever overrides it ends his locks, too.

protected:
    template<class... Arguments, class Handler>
    void Listen(Event<Arguments...>& event, Handler handler)
    {
        subscriptions.push_back(event.Subscribe(std::move(handler)));
    }

    // As a screen's. At the end it raises OnShopRefreshRequested.
    void BindCountdown(
        Views::CountdownTimerUiView& view, std::optional<DateTime> endTime, const char* localizationKey = "");

    // For the callbacks of a popup, which may outlast the offer.
    template<class Handler>
    auto WhileAlive(Handler handler)
    {
        return [life = weak_from_this(), handler](const auto&... arguments)
        {
            if (const auto kept = life.lock())
                handler(arguments...);
        };
    }

    void Push(State state) const; // over whatever is on top

    // Lets what was bought fly into the currency bar.
    void AnimateCurrencies(const Data::CurrencyPurchaseData& purchase, const QQuickItem& from) const;

    const ShopPlace place;

private:
    Subscriptions subscriptions;
    std::optional<CountdownTimerController> countdown;
};

// All but the price and the tokens.
Views::ShopCurrencyViewData DescribeCurrencyPack(const Data::CurrencyData& reward,
    const Config::ShopCurrencyAsset& look, const Context& context, AssetBundles::IAssetLoaderFactory& assetFactory);

}
