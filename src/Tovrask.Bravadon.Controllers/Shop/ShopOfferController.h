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

// The screen that shows an offer, and the services that the offer gets from it.
struct ShopPlace
{
    Controllers::Context& Context;
    ScreenStack::ScreenMachine& Machine;
    ScreenStack::IStateBase& Screen;
    AssetBundles::IAssetLoaderFactory& AssetFactory;
    StateTimers& Timers;
    bool IsPopup = false;
};

// Controls one cell of a shop's list. Derived classes control offers. This class itself is used for notices, whose text
// is part of the cell's template.
class ShopOfferController : public std::enable_shared_from_this<ShopOfferController>
{
public:
    using Offer = std::shared_ptr<const Data::IShopOfferData>;

    ShopOfferController(const ShopPlace& place, AssetReference view, Offer data = nullptr)
        : View(std::move(view)), OfferData(std::move(data)), place(place)
    {
    }
    virtual ~ShopOfferController() = default;

    const AssetReference View; // the template of the offer's cell
    const Offer OfferData;     // May be null.

    Event<Offer> OnOfferClicked;
    Event<Offer> OnBuySuccess;
    Event<> OnLackCurrency;
    Event<> OnShopRefreshRequested; // raised when the cell shows old data

    // For analytics. Only some kinds of offers raise these events.
    Event<> OnOfferBecameVisible;
    Event<> OnOfferWasClicked;
    Event<std::shared_ptr<const Data::CurrencyPurchaseData>> OnOfferBuySuccess;

    virtual bool IsPaidWithMoney() const { return false; }

    // Fills the offer's cell and subscribes to its events. The offer always keeps the same cell. Dispose is called
    // before the cell is filled again.
    virtual void SetUpViewData(Views::ShopOfferSectionCellUiView&) {}
    virtual void Dispose(); // Overrides must also release the offer's locks.

protected:
    template<class... Arguments, class Handler>
    void Listen(Event<Arguments...>& event, Handler handler)
    {
        subscriptions.push_back(event.Subscribe(std::move(handler)));
    }

    // Works like BindCountdown of a screen. When the time is over, OnShopRefreshRequested is raised.
    void BindCountdown(
        Views::CountdownTimerUiView& view, std::optional<DateTime> endTime, const char* localizationKey = "");

    // Wraps the callbacks of a popup, which may exist longer than this object. After this object is deleted, the
    // callback does nothing.
    template<class Handler>
    auto WhileAlive(Handler handler)
    {
        return [life = weak_from_this(), handler](const auto&... arguments)
        {
            if (const auto kept = life.lock())
                handler(arguments...);
        };
    }

    void Push(State state) const; // opens a screen above the current one

    // Lets the bought currencies fly into the currency bar.
    void AnimateCurrencies(const Data::CurrencyPurchaseData& purchase, const QQuickItem& from) const;

    const ShopPlace place;

private:
    Subscriptions subscriptions;
    std::optional<CountdownTimerController> countdown;
};

// Returns everything that the view shows except the price and the tokens.
Views::ShopCurrencyViewData DescribeCurrencyPack(const Data::CurrencyData& reward,
    const Config::ShopCurrencyAsset& look, const Context& context, AssetBundles::IAssetLoaderFactory& assetFactory);

}
