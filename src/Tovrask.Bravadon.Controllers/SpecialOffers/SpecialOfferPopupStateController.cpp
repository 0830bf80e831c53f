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

    const Localizer& localizer = Localizer::Instance();
    const auto& looks = *GetStateAsset<Config::SpecialOfferPopupStateConfig>().specialOffersDefaultConfig;
    Views::OfferViewData data = SpecialOfferPictures(Context(), AssetFactory(), looks).DescribeOffer(offer);
    // The button of a starter pack leads to the shop, which shows the price.
    data.Price = IsStarterPack() ? "" : localizer.GetText("shop.packs_from_price", data.Price);

    Views::SpecialOfferUiView& view = UiView().Offer();
    view.SetData(data);
    view.OfferButton().SetText(
        localizer.GetText(IsStarterPack() ? "iap.special_offers.visit_shop" : "iap.tiers.go_to_packs"));
    OfferWhile([&offer] { return !Logic::HasExpired(offer); });
    if (data.HasTimer)
        BindCountdown(view.OfferTimerUiView(), offer.ExpiryDate);

    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnPurchaseButtonClicked(), &SpecialOfferPopupStateController::OpenOffer);
    Listen(view.OnChestInfoButtonClicked(), [this] { PushState(NewChestInfoMessage(Context())); });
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
    // The condition stores the offer that it finds, because the popup must show the same offer.
    const auto found = std::make_shared<std::optional<Logic::SpecialOfferPopupData>>();
    const auto tryFindOffer = [&context, found]
    {
        Logic::SpecialOffersPopupProvider offers(
            context.Application, *context.User.CurrentPlayer(), context.ManagerFactory.AppSession);
        *found = offers.TryGetPopupOfferToShow();
        return found->has_value();
    };
    return std::make_shared<AutoOpen>(StateName, tryFindOffer,
        [&context, &screen, found]
        {
            const Logic::SpecialOfferPopupData& popup = found->value();
            screen.PushState(NewSpecialOfferPopupState(
                context, {.SpecialOfferData = popup.Offer, .IsFirstTimePopup = popup.FirstTimePopup}));
        });
}

}
