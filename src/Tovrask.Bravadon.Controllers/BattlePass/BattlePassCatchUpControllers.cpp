#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassCatchUpControllers.h"

#include "Tovrask.Bravadon.Config/BattlePass/BattlePassStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassCatchUpModel.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopPacks.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using Logic::BattlePassCatchUpModel;

namespace
{

constexpr const char* PopupStateName = "BattlePassCatchUpPopupState";

}

BattlePassCatchUpBannerController::BattlePassCatchUpBannerController(Views::BattlePassCatchUpBannerUiView& uiView,
    IStateBase& parentState, Controllers::Context& context, Timers::ITimerFactory& timerFactory)
    : uiView(&uiView), context(context), timerFactory(timerFactory)
{
    subscriptions.push_back(uiView.OnInfoButtonClicked().Subscribe([&parentState, &context]
        { parentState.PushState(std::make_shared<BattlePassCatchUpBoosterPopupStateController>(context)); }));
    subscriptions.push_back(uiView.OnActivateButtonClicked().Subscribe(
        [this, &parentState, &context]
        {
            OnButtonClicked.Raise();
            if (OpensPurchasePopup) // Otherwise, the owner of this banner sells the pass.
                parentState.PushState(
                    NewBattlePassPurchasePopupState(context, [this] { OnBattlePassPurchased.Raise(); }));
        }));
}

void BattlePassCatchUpBannerController::Show(const std::string& localizationKey)
{
    const BattlePassCatchUpModel model(context.User, context.Application);
    uiView->SetActive(true);
    uiView->SetBannerText(Localizer::Instance().GetText(
        localizationKey, model.GetMultiplierPercentage(), model.GetBonusDurationInDays()));
    countdown.emplace(Logic::CountdownTimerModel{.EndTime = context.User.CurrentPlayer()->BattlePass->EndTime.value()},
        uiView->CountdownTimerUiView(), timerFactory);
    countdown->OnTimerEnded.Add(
        [this]
        {
            uiView->SetActive(false);
            OnSeasonEnded.Raise();
        });
}

void BattlePassCatchUpBannerController::Hide()
{
    uiView->SetActive(false);
    countdown.reset();
}

void BattlePassCatchUpBannerController::ShowWhileActive(const std::string& freeKey, const std::string& premiumKey)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    if (Logic::IsCatchUpActive(player, context.Application))
        Show(player.BattlePass->HasPremium ? premiumKey : freeKey);
    else
        Hide();
}

BattlePassCatchUpPopupStateController::BattlePassCatchUpPopupStateController(Controllers::Context& context)
    : StateController(context, PopupStateName, ScreenType::Transparent)
{
}

void BattlePassCatchUpPopupStateController::OnCreate()
{
    StateController::OnCreate();
    const auto& config = GetStateAsset<Config::BattlePassCatchUpPopupStateConfig>();
    const Data::BattlePassData& pass = *Context().User.CurrentPlayer()->BattlePass;
    const int percentage = BattlePassCatchUpModel(Context().User, Context().Application).GetMultiplierPercentage();
    const std::string bonus = "+" + Logic::GetLocalizedValueText(static_cast<float>(percentage) / 100);
    const Localizer& localizer = Localizer::Instance();
    if (pass.HasPremium)
    {
        UiView().Init(bonus, localizer.GetText(config.premiumBoosterDescriptionLocalizationKey, percentage),
            localizer.GetText("battle_pass.failsafe_okay"));
        Listen(UiView().OnConfirmButtonClicked(), [this] { PopState(); });
    }
    else
    {
        UiView().Init(bonus, localizer.GetText(config.freeBoosterDescriptionLocalizationKey, percentage),
            localizer.GetText("battle_pass.get_premium"));
        Listen(UiView().OnConfirmButtonClicked(), &BattlePassCatchUpPopupStateController::OfferPremium);
    }
    BindCountdown(UiView().Timer(), pass.EndTime, [this] { PopState(); });
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
}

void BattlePassCatchUpPopupStateController::OfferPremium()
{
    const Logic::ApplicationContext& application = Context().Application;
    const bool hasPrice = Logic::TryGetPurchasePack(application, application.GetBattlePassIapEntry()).has_value();
    if (hasPrice)
        return ReplaceState(NewBattlePassPurchasePopupState(Context()));

    // Without a connection, the store sends no price. The player returns to this popup after the message.
    PushState(NewNoInternetConnectionState(Context(), /*args=*/{}));
}

BattlePassCatchUpBoosterPopupStateController::BattlePassCatchUpBoosterPopupStateController(
    Controllers::Context& context)
    : StateController(context, "BattlePassCatchUpBoosterPopupState", ScreenType::Transparent)
{
}

void BattlePassCatchUpBoosterPopupStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().Init(BattlePassCatchUpModel(Context().User, Context().Application)
                      .GetTierTexts(GetStateAsset<Config::BattlePassCatchUpBoosterPopupStateConfig>()),
        Context().User.CurrentPlayer()->BattlePass->HasPremium);
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnConfirmButtonClicked(), [this] { PopState(); });
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewBattlePassCatchUpAutoOpen(Context& context, IStateBase& owner)
{
    const BattlePassCatchUpModel model(context.User, context.Application);
    return std::make_shared<AutoOpen>(
        PopupStateName, [model] { return model.ShouldShowPopup(); },
        [model, &context, &owner]
        {
            model.SetPopupSeen();
            owner.PushState(std::make_shared<BattlePassCatchUpPopupStateController>(context));
        });
}

}
