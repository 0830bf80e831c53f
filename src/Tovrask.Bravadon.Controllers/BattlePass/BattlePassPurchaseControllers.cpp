#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassPurchaseControllers.h"

#include "Tovrask.Bravadon.Config/BattlePass/BattlePassStateConfigs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Purchasing/PurchaseScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassCatchUpModel.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopPacks.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr const char* PurchasePopupName = "BattlePassPurchasePopupState";

// An expired pass cannot be bought. If the player already has the premium pass, the popup only shows its benefits.
bool CanBeShown(const Data::BattlePassData& pass) { return pass.HasPremium || !Logic::HasExpired(&pass); }

}

std::string WritePrice(const Data::CurrencyData& price)
{
    return std::to_string(price.Amount) + " " + Need(price.Entry).FormattedSpriteText();
}

BattlePassPurchasePopupStateController::BattlePassPurchasePopupStateController(
    Controllers::Context& context, Data::PurchasePackData pack, std::function<void()> onPurchase)
    : StateController(context, PurchasePopupName, ScreenType::Transparent),
      Pack(std::move(pack)),
      onPurchase(std::move(onPurchase))
{
}

void BattlePassPurchasePopupStateController::OnCreate()
{
    StateController::OnCreate();
    OfferWhile([&user = Context().User] { return CanBeShown(*user.CurrentPlayer()->BattlePass); });
    ShowBenefits();

    // This countdown must start before ShowCatchUpBanner. The banner has its own countdown and hides this one.
    BindCountdown(UiView().Timer(), Context().User.CurrentPlayer()->BattlePass->EndTime, /*onEnd=*/{},
        "battle_pass.purchase_info_duration");
    ShowCatchUpBanner();

    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnConfirmButtonClicked(), &BattlePassPurchasePopupStateController::TryToBuyPack);
}

void BattlePassPurchasePopupStateController::ShowBenefits()
{
    const Data::BattlePassData& pass = *Context().User.CurrentPlayer()->BattlePass;
    const Localizer& localizer = Localizer::Instance();
    const std::string buttonText =
        pass.HasPremium ? localizer.GetText("battle_pass.failsafe_okay") : Pack.FormattedPrice;
    const std::string valueText = Logic::GetLocalizedValueText(static_cast<float>(Logic::GetBattlePassValue(pass)));
    const int extraPointsPercentage =
        Logic::BattlePassCatchUpModel(Context().User, Context().Application).GetMultiplierPercentage();
    UiView().Init(pass.HasPremium, buttonText, valueText,
        localizer.GetText("battle_pass.purchase_extra_points", extraPointsPercentage));
}

void BattlePassPurchasePopupStateController::ShowCatchUpBanner()
{
    catchUpBanner.emplace(UiView().CatchUpBanner(), *this, Context(),
        StateTimerFactory().GetTimerFactory(TimerBehaviourOnBackground::Pause));
    catchUpBanner->OpensPurchasePopup = false; // This is the purchase popup.
    Listen(catchUpBanner->OnButtonClicked, &BattlePassPurchasePopupStateController::TryToBuyPack);

    const Data::PlayerUserData& player = *Context().User.CurrentPlayer();
    if (!player.BattlePass->HasPremium && Logic::IsCatchUpActive(player, Context().Application))
        catchUpBanner->Show(GetStateAsset<Config::BattlePassPurchasePopupStateConfig>().catchUpBannerLocalizationKey);
}

void BattlePassPurchasePopupStateController::TryToBuyPack()
{
    const Data::BattlePassData& pass = *Context().User.CurrentPlayer()->BattlePass;
    // The player already has the pass. If its payment arrived while this popup was open, the screen below has not
    // reacted to the purchase yet.
    if (pass.HasPremium)
        return PopStateThen(onPurchase);
    if (!Logic::IsInLatePurchaseWindow(pass))
        return BuyPack();

    PushState(std::make_shared<BattlePassLatePurchasePopupStateController>(Context(), [this] { BuyPack(); }));
}

void BattlePassPurchasePopupStateController::BuyPack()
{
    if (CloseIfOfferHasEnded()) // The season may have ended while the warning before a late purchase was open.
        return;

    // If an earlier payment has arrived in the meantime, the purchase screen refuses to sell the pass again.
    PushState(NewInAppPurchaseBuyState(Context(),
        {
            .InAppPurchaseData = Pack.InAppPurchaseData,
            .OnBuySuccess =
                [this](const auto&)
            {
                Context().InAppPurchaseHandlerFactory.HasUnseenPass = false; // The player sees the new pass now.
                PopStateThen(onPurchase);
            },
            .OnBuyPending = [this](const auto&) { PopState(); },
        }));
}

BattlePassLatePurchasePopupStateController::BattlePassLatePurchasePopupStateController(
    Controllers::Context& context, std::function<void()> onBuyConfirmed)
    : StateController(context, "BattlePassLatePurchasePopupState", ScreenType::Transparent),
      onBuyConfirmed(std::move(onBuyConfirmed))
{
}

void BattlePassLatePurchasePopupStateController::OnCreate()
{
    StateController::OnCreate();
    BindCountdown(UiView().Timer(), Context().User.CurrentPlayer()->BattlePass->EndTime, [this] { PopState(); });
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnConfirmButtonPressed(), [this] { PopStateThen(onBuyConfirmed); });
}

BattlePassUnlockTierPopupStateController::BattlePassUnlockTierPopupStateController(
    Controllers::Context& context, BattlePassUnlockTierPopupStateArgs args)
    : StateController(context, "BattlePassUnlockTierPopupState", ScreenType::Transparent), args(std::move(args))
{
}

void BattlePassUnlockTierPopupStateController::OnCreate()
{
    StateController::OnCreate();
    OfferWhile([&user = Context().User] { return !Logic::HasExpired(user.CurrentPlayer()->BattlePass.Get()); });
    UiView().Init(WritePrice(args.Price), args.Tier, Context().User.CurrentPlayer()->BattlePass->AmountOfRanks());
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnConfirmButtonClicked(), [this] { PopStateThen(args.BuyNextTier); });
}

void BattlePassUnlockTierPopupStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    UiView().UpdateOfferPriceStyle(
        Context().Application.Banker.HasEnoughCurrency({args.Price.Entry, args.Price.Amount}));
}

State NewBattlePassPurchasePopupState(Context& context, std::function<void()> onPurchase)
{
    const auto pack = Logic::TryGetPurchasePack(context.Application, context.Application.GetBattlePassIapEntry());
    if (!pack) // The store has sent no price, probably because there is no connection.
        return NewNoInternetConnectionState(context, /*args=*/{});
    return std::make_shared<BattlePassPurchasePopupStateController>(context, *pack, std::move(onPurchase));
}

// Shows a premium pass that is already paid for. Its payment arrived during the start of the game, or while no screen
// was waiting for it.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewUnseenBattlePassAutoOpen(Context& context, IStateBase& owner)
{
    const auto isUnseen = [&context]
    {
        const Ref<Data::BattlePassData>& pass = context.User.CurrentPlayer()->BattlePass;
        return context.InAppPurchaseHandlerFactory.HasUnseenPass && pass && pass->HasPremium;
    };
    return std::make_shared<AutoOpen>(PurchasePopupName, isUnseen,
        [&context, &owner]
        {
            context.InAppPurchaseHandlerFactory.HasUnseenPass = false;
            const Data::PurchasePackData noPack{}; // The popup only shows the benefits, so it needs no price.
            owner.PushState(
                std::make_shared<BattlePassPurchasePopupStateController>(context, noPack, /*onPurchase=*/nullptr));
        });
}

}
