#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferPopupStateController.h"

#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOfferStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferPictures.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferStateModels.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersPopupProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr const char* StateName = "SpecialOfferPopupState";

}

SpecialOfferPopupStateController::SpecialOfferPopupStateController(
    SpecialOfferPopupStateArgs args, Controllers::Context& context)
    : StateController(context, StateName, ScreenType::Transparent), StateArgs(std::move(args))
{
}

void SpecialOfferPopupStateController::OnCreate()
{
    StateController::OnCreate();
    const Data::SpecialOfferData& offer = *StateArgs.SpecialOfferData;
    Logic::MarkOfferPopupAsShown(*Context().User.CurrentPlayer(), offer, StateArgs.IsFirstTimePopup);
    OfferWhile([&offer] { return !Logic::HasExpired(offer); });
    ShowOffer(offer);

    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().Offer().OnPurchaseButtonClicked(), &SpecialOfferPopupStateController::OpenOffer);
    Listen(UiView().Offer().OnChestInfoButtonClicked(), [this] { PushState(NewChestInfoMessage(Context())); });
}

void SpecialOfferPopupStateController::ShowOffer(const Data::SpecialOfferData& offer)
{
    const Localizer& localizer = Localizer::Instance();
    const auto& looks = *GetStateAsset<Config::SpecialOfferPopupStateConfig>().specialOffersDefaultConfig;
    Views::OfferViewData data = SpecialOfferPictures(Context(), AssetFactory(), looks).DescribeOffer(offer);
    Views::SpecialOfferUiView& view = UiView().Offer();
    if (IsStarterPack())
    {
        data.Price.clear(); // The button leads to the shop, which shows the price.
        view.OfferButton().SetText(localizer.GetText("iap.special_offers.visit_shop"));
    }
    else
    {
        data.Price = localizer.GetText("shop.packs_from_price", data.Price);
        view.OfferButton().SetText(localizer.GetText("iap.tiers.go_to_packs"));
    }
    view.SetData(data);
    if (data.HasTimer)
        BindCountdown(view.OfferTimerUiView(), offer.ExpiryDate);
}

bool SpecialOfferPopupStateController::IsStarterPack() const
{
    return dynamic_cast<const Data::StarterPackSpecialOfferData*>(StateArgs.SpecialOfferData.get());
}

void SpecialOfferPopupStateController::OpenOffer()
{
    if (!IsStarterPack())
        return ReplaceState(
            NewOfferTierState(Context(), {.SpecialOfferData = StateArgs.SpecialOfferData, .SourceStateId = Id()}));

    OnStarterPackButtonClicked.Raise();
    Machine().PresentState(NewShopOffersState(Context(), {.SourceStateId = Id()}));
}

State NewSpecialOfferPopupState(Context& context, SpecialOfferPopupStateArgs args)
{
    return std::make_shared<SpecialOfferPopupStateController>(std::move(args), context);
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewSpecialOfferAutoOpen(Context& context, IStateBase& screen)
{
    // The popup must show the same offer that the condition has found, so the two functions share this variable.
    const auto offerToShow = std::make_shared<std::optional<Logic::SpecialOfferPopupData>>();
    const auto tryFindOffer = [&context, offerToShow]
    {
        Logic::SpecialOffersPopupProvider provider(
            context.Application, *context.User.CurrentPlayer(), context.ManagerFactory.AppSession);
        *offerToShow = provider.TryGetPopupOfferToShow();
        return offerToShow->has_value();
    };
    const auto showOffer = [&context, &screen, offerToShow]
    {
        const Logic::SpecialOfferPopupData& popup = offerToShow->value();
        screen.PushState(NewSpecialOfferPopupState(
            context, {.SpecialOfferData = popup.Offer, .IsFirstTimePopup = popup.FirstTimePopup}));
    };
    return std::make_shared<AutoOpen>(StateName, tryFindOffer, showOffer);
}

}
