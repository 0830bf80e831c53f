#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopEntryPointController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Bravadon.Views/TokenShop/TokenShopEntryPointUiView.h"

namespace Tovrask::Bravadon::Controllers
{

TokenShopEntryPointController::TokenShopEntryPointController(
    Controllers::Context& context, Views::TokenShopEntryPointUiView& uiView, Timers::ITimerFactory& timerFactory)
    : context(context), uiView(uiView)
{
    const auto cycle = Logic::GetTokenCycle(context.Application);
    const bool isOpen = Logic::IsValid(cycle.Get());
    const bool isInLastDays = isOpen && Logic::IsTokenCycleInLastDays(*cycle);
    uiView.SetActive(isOpen);
    uiView.EndedTimerText().SetActive(isInLastDays);
    if (!isInLastDays)
        return;

    countdown.emplace(Logic::CountdownTimerModel{.EndTime = *cycle->EndDate}, uiView.EndedTimerText(), timerFactory);
    countdown->OnTimerEnded.Add([&uiView] { uiView.SetActive(false); });
}

void TokenShopEntryPointController::Update()
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    uiView.UpdateTokenSprite(Logic::GetCurrentTokenCreative(context.Application).sprite);
    uiView.UpdateTokenAmount(
        Logic::GetCurrencyBalance(player, context.Application.Catalogs.CurrenciesCatalog->tokensEntry->id));
    uiView.SetNotificationBadgeVisibility(player.TokenShopData->NewTokensAvailable);
}

}
