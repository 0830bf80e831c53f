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
    const Data::PlayerUserData& player = *place.Context.User.CurrentPlayer();
    const Logic::ApplicationContext& application = place.Context.Application;
    const float extraPercent = (Logic::QuestRewardAmountProvider(player, application).GetCurrentMultiplier() - 1) * 100;
    const float shownPercent = RoundEven(extraPercent * 10) / 10; // with one decimal
    offer->ExtraPointsText = Localizer::Instance().GetText(config.extraRewardPointsLocalizationKey, shownPercent);
    view.SetUp(offer->FormattedPrice, offer->ExtraPointsText);

    BindCountdown(view.Countdown(), player.BattlePass->EndTime);

    catchUpBanner.emplace(view.CatchUpBanner(), place.Screen, place.Context,
        place.Timers.GetTimerFactory(TimerBehaviourOnBackground::Pause));
    if (Logic::IsCatchUpActive(player, application))
        catchUpBanner->Show(config.battlePassCatchupBoosterLocalizationKey);
    else
        catchUpBanner->Hide();

    Listen(catchUpBanner->OnBattlePassPurchased, [this] { HandlePurchase(); });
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

void ShopBattlePassOfferController::HandlePurchase()
{
    OnBuySuccess.Raise(offer);
    place.Machine.PresentState(NewBattlePassState(place.Context, Data::BattlePassEnterState::Shop));
}

}
