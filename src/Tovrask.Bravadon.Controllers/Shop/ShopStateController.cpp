#include "Tovrask.Bravadon.Controllers/Shop/ShopStateController.h"

#include "Host/BuildSettings.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/TabNavigationController.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

ShopStateController::ShopStateController(Controllers::Context& context, std::string id, ShopStateArgs args)
    : StateController(context, std::move(id), ScreenType::Opaque), StateArgs(std::move(args))
{
}

std::optional<Data::NavigationalSettings> ShopStateController::NavigationalSettings()
{
    return {{.SelectedNavigation = Data::NavigationButtonType::Shop, .HideNavigationBar = StateArgs.IsPopup}};
}

std::optional<Data::CurrencyStatusSettings> ShopStateController::CurrencyStatusSettings()
{
    return {{.SettingsButtonVisible = !StateArgs.IsPopup,
        .AllowCurrencyRedirects = !StateArgs.IsPopup,
        .StatusBackgroundImageVisible = true,
        .PrestigePointsVisible = true}};
}

void ShopStateController::PlayHubMusic()
{
    Context().MusicController.PlayMainThemeMusic(Context().User, Context().Application.Catalogs);
}

void ShopStateController::OnCreate()
{
    StateController::OnCreate();
    schedule = {NewFriendlyChallengeRequestAutoOpen(Context(), Machine())};
    UiView().SetPopupMode(StateArgs.IsPopup);
    UiView().SetTitle(Localizer::Instance().GetText("shop.shop_tab"));
    const ShopPlace place{
        .Context = Context(),
        .Machine = Machine(),
        .Screen = *this,
        .AssetFactory = AssetFactory(),
        .Timers = StateTimerFactory(),
        .IsPopup = StateArgs.IsPopup,
    };
    scroller.emplace(place, UiView().OfferList());
    Listen(scroller->OnOfferAdded, &ShopStateController::Connect);
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
}

void ShopStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    UiView().OfferList().SeenDetector.CheckOffers();
    Context().NavigationController->UpdateNotifications(); // The player has now seen what was new on this page.
    Context().TabNavigationController->UpdateNotifications();
}

void ShopStateController::OnDestroy()
{
    StateController::OnDestroy();
    ShopModel().TrySendPlayerUserState(); // only sends the player's data after a purchase
    // If OnCreate has failed, there may be no scroller.
    if (scroller)
        scroller->Clear();
}

void ShopStateController::Connect(ShopOfferController& offer)
{
    using Logic::ShopOffer;
    offer.OnLackCurrency.Add(
        [this]
        {
            IStateBase& front = Need(Machine().CurrentState()); // this page, or the popup of the offer
            PushCurrencyShop(Context(), front, Data::ShopSectionType::PremiumCurrencies, /*sourceStateId=*/Id());
        });
    offer.OnOfferClicked.Add([this](const ShopOffer& clicked) { ShopModel().OnOfferClicked.Raise(clicked); });
    offer.OnBuySuccess.Add(
        [this, &offer](const ShopOffer& bought)
        {
            if (offer.IsPaidWithMoney())
                ShopModel().AfterBuyIapSuccess(bought);
            else
                ShopModel().AfterNonIapBuySuccess(bought);
        });
}

State NewChestInfoMessage(Context& context)
{
    return MessageBoxFactory::CreateChestInfoMessage(context, [&context] { OpenRewardChances(context); });
}

void OpenRewardChances(Context& context)
{
    const std::string& address = Host::BuildSettings::Current().rewardChancesAddress;
    if (!address.starts_with("https://"))
        throw InvalidOperationException("The setting rewardChancesAddress must begin with https://.");

    context.NativeFactory.Application.OpenLink(address + Localizer::Instance().Language());
}

}
