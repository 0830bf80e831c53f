#include "Tovrask.Bravadon.Controllers/Shop/ShopBattlePassOfferController.h"

#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRewards.h"
#include "Tovrask.Bravadon.Views/Shop/ShopBattlePassOfferUiView.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

ShopBattlePassOfferController::ShopBattlePassOfferController(const ShopPlace& place,
    const Config::ShopBattlePassOfferConfig& config, std::shared_ptr<Data::ShopBattlePassOfferData> offer)
    : ShopOfferController(place, config.offerPrefab, offer), config(config), offer(offer)
{
}

void ShopBattlePassOfferController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    auto& view = *As<Views::ShopBattlePassOfferUiView>(&cell);
    offer->ExtraPointsText = GetExtraPointsText();
    view.SetUp(offer->FormattedPrice, offer->ExtraPointsText);
    BindCountdown(view.Countdown(), place.Context.User.CurrentPlayer()->BattlePass->EndTime);
    SetUpCatchUpBanner(view);
    Listen(view.OnPurchaseButtonClicked(),
        [this]
        {
            OnOfferClicked.Raise(offer);
            Push(NewBattlePassPurchasePopupState(place.Context, WhileAlive([this] { HandlePurchase(); })));
        });
}

void ShopBattlePassOfferController::Dispose()
{
    ShopOfferController::Dispose();
    catchUpBanner.reset();
}

std::string ShopBattlePassOfferController::GetExtraPointsText() const
{
    const Logic::QuestRewardAmountProvider rewards(*place.Context.User.CurrentPlayer(), place.Context.Application);
    const float extraPercent = (rewards.GetCurrentMultiplier() - 1) * 100;
    const float shownPercent = RoundEven(extraPercent * 10) / 10; // with one decimal
    return Localizer::Instance().GetText(config.extraRewardPointsLocalizationKey, shownPercent);
}

void ShopBattlePassOfferController::SetUpCatchUpBanner(const Views::ShopBattlePassOfferUiView& view)
{
    catchUpBanner.emplace(view.CatchUpBanner(), place.Screen, place.Context,
        place.Timers.GetTimerFactory(TimerBehaviourOnBackground::Pause));
    if (Logic::IsCatchUpActive(*place.Context.User.CurrentPlayer(), place.Context.Application))
        catchUpBanner->Show(config.battlePassCatchupBoosterLocalizationKey);
    else
        catchUpBanner->Hide();
    Listen(catchUpBanner->OnBattlePassPurchased, [this] { HandlePurchase(); });
}

void ShopBattlePassOfferController::HandlePurchase()
{
    OnBuySuccess.Raise(offer);
    place.Machine.PresentState(NewBattlePassState(place.Context, Data::BattlePassEnterState::Shop));
}

}
