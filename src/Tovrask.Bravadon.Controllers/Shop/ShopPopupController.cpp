#include "Tovrask.Bravadon.Controllers/Shop/ShopPopupController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"

namespace Tovrask::Bravadon::Controllers
{

ShopPopupControllerBase::ShopPopupControllerBase(Controllers::Context& context, std::string id,
    Ref<Data::CurrencyData> price, std::function<bool()> canBeHad, std::function<void()> onLackCurrency)
    : StateController(context, std::move(id), ScreenType::Transparent),
      PriceCurrency(std::move(price)),
      canBeHad(std::move(canBeHad)),
      onLackCurrency(std::move(onLackCurrency))
{
}

std::optional<Data::CurrencyStatusSettings> ShopPopupControllerBase::CurrencyStatusSettings()
{
    return {{.StatusBackgroundImageVisible = true,
        .PrestigePointsVisible = !IsPriceInTokens(),
        .TokensVisible = IsPriceInTokens()}};
}

bool ShopPopupControllerBase::HasEnoughCurrency() const
{
    return PriceCurrency->Amount == 0 ||
           Context().Application.Banker.HasEnoughCurrency({PriceCurrency->Entry, PriceCurrency->Amount});
}

bool ShopPopupControllerBase::IsPriceInTokens() const
{
    return PriceCurrency->Entry == Context().Application.Catalogs.CurrenciesCatalog->tokensEntry;
}

void ShopPopupControllerBase::OnCreate()
{
    StateController::OnCreate();
    // After the purchase, the end of the offer does not matter.
    if (canBeHad)
        OfferWhile([this] { return isBought || canBeHad(); });
    UiView().SetPrice(Logic::GetOfferPriceText(*PriceCurrency, Context().Application));
    Listen(UiView().OnBuyButtonClicked(), &ShopPopupControllerBase::RequestPurchase);
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
}

void ShopPopupControllerBase::OnBringToFront()
{
    StateController::OnBringToFront();
    UiView().UpdateOfferPriceStyle(isBought || HasEnoughCurrency());
}

void ShopPopupControllerBase::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    WobbleWhatIsLacking();
}

void ShopPopupControllerBase::RequestPurchase()
{
    if (isBought)
        return; // A second tap must not pay again.
    if (CloseIfOfferHasEnded())
        return;

    if (HasEnoughCurrency())
        isBought = TryBuy();
    else if (onLackCurrency)
        onLackCurrency();
}

void ShopPopupControllerBase::WobbleWhatIsLacking()
{
    if (!isBought && !HasEnoughCurrency())
        Need(Context().CurrencyStatusController).UiView().PlayWobbleCurrencyAnimation(PriceCurrency->Id());
}

}
