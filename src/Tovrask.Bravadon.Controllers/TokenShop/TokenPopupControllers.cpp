#include "Tovrask.Bravadon.Controllers/TokenShop/TokenPopupControllers.h"

#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Config::TokenCurrencyViewConfig;

namespace
{

// Returns an empty id if there is no cycle.
std::string GetCreativeIdOfCurrentCycle(const Logic::ApplicationContext& application)
{
    const auto cycle = Logic::GetTokenCycle(application);
    return cycle ? cycle->TokenCreativeId : std::string();
}

}

TokenPopupStateController::TokenPopupStateController(Controllers::Context& context, std::string id)
    : StateController(context, std::move(id), ScreenType::Transparent)
{
}

void TokenPopupStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnCloseButtonClicked(), &TokenPopupStateController::OnClose);
    Listen(UiView().OnOkayButtonClicked(), &TokenPopupStateController::OnOkay);
}

// Without a `creativeId`, the popup shows the tokens of the current cycle.
void TokenPopupStateController::ShowTokens(AssetReference TokenCurrencyViewConfig::*picture, std::string creativeId)
{
    if (creativeId.empty())
        creativeId = GetCreativeIdOfCurrentCycle(Context().Application);

    const auto& creatives = Context().Application.Catalogs.CurrenciesCatalog->tokensEntry->tokenCreatives;
    const auto creative = std::ranges::find(creatives, creativeId, &Config::TokenCurrencyCreative::id);
    if (creative == creatives.end())
        return; // This version of the game does not have these tokens yet.

    const auto& pictures = AssetFactory().Load<TokenCurrencyViewConfig>(creative->tokenViewConfig);
    UiView().SetTokenSprite(pictures.*picture);
}

void TokenPopupStateController::ShowTimeLeft(std::string textKey, std::function<void()> onEnd)
{
    const auto cycle = Logic::GetTokenCycle(Context().Application);
    BindCountdown(
        UiView().EndedTimerText(), cycle ? cycle->EndDate : std::nullopt, std::move(onEnd), std::move(textKey));
}

TokenExpiredPopupStateController::TokenExpiredPopupStateController(
    Controllers::Context& context, Logic::TokenMeltdown model)
    : TokenPopupStateController(context, "TokenExpiredPopupState"), Model(std::move(model))
{
}

void TokenExpiredPopupStateController::OnCreate()
{
    TokenPopupStateController::OnCreate();
    ShowTokens(&TokenCurrencyViewConfig::smallTokenPile, Model.TokenCreativeId);
    ShowTimeLeft("token_shop.new_ends_in");
    UiView().SetTokenAmount(Model.CurrentTokens);
}

void TokenExpiredPopupStateController::OnClose()
{
    ReplaceState(std::make_shared<TokenMeltdownPopupStateController>(Context(), Model));
}

TokenMeltdownPopupStateController::TokenMeltdownPopupStateController(
    Controllers::Context& context, Logic::TokenMeltdown model)
    : TokenPopupStateController(context, "TokenMeltdownPopupState"), Model(std::move(model))
{
}

void TokenMeltdownPopupStateController::OnCreate()
{
    TokenPopupStateController::OnCreate();
    ShowTokens(&TokenCurrencyViewConfig::smallTokenPile, Model.TokenCreativeId);
    UiView().SetTokenAmount(Model.CurrentTokens);
    UiView().SetCoinAmount(Model.ConvertedCoins);
}

TokenShopRefreshedPopupStateController::TokenShopRefreshedPopupStateController(Controllers::Context& context)
    : TokenPopupStateController(context, "TokenShopRefreshedPopupState")
{
}

void TokenShopRefreshedPopupStateController::OnCreate()
{
    TokenPopupStateController::OnCreate();
    ShowTokens(&TokenCurrencyViewConfig::mediumTokenPile);
    ShowTimeLeft("token_shop.ends_in", [this] { PopState(); });
}

void TokenShopRefreshedPopupStateController::OnOkay() { Machine().PresentState(NewTokenShopState(Context())); }

TokenOfTheWeekPopupStateController::TokenOfTheWeekPopupStateController(Controllers::Context& context)
    : TokenPopupStateController(context, "TokenOfTheWeekPopupState")
{
}

void TokenOfTheWeekPopupStateController::OnCreate()
{
    TokenPopupStateController::OnCreate();
    ShowTokens(&TokenCurrencyViewConfig::bigToken);
    ShowTimeLeft("token_shop.ends_in", [this] { PopState(); });
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewTokenExpiredAutoOpen(
    Context& context, IStateBase& owner, bool areEventsUnlocked)
{
    const auto hasExpired = [&context, areEventsUnlocked]
    { return areEventsUnlocked && Logic::HasCurrentTokenExpired(*context.User.CurrentPlayer(), context.Application); };
    return std::make_shared<AutoOpen>("TokenExpiredPopupState", hasExpired,
        [&context, &owner]
        {
            Data::PlayerUserData& player = *context.User.CurrentPlayer();
            const Logic::TokenMeltdown meltdown = Logic::CloseTokenCycle(player, context.Application);
            if (meltdown.CurrentTokens > 0)
                owner.PushState(std::make_shared<TokenExpiredPopupStateController>(context, meltdown));
            else
                // No tokens were changed into gold. So this popup is not needed, and the next one may open.
                context.AutoOpenSolver->Solve(owner);
        });
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewTokenShopRefreshedAutoOpen(
    Context& context, IStateBase& owner, bool areEventsUnlocked)
{
    const auto isNew = [&context, areEventsUnlocked] {
        return areEventsUnlocked && Logic::ShouldAnnounceTokenCycle(*context.User.CurrentPlayer(), context.Application);
    };
    return std::make_shared<AutoOpen>("TokenShopRefreshedPopupState", isNew,
        [&context, &owner]
        {
            Logic::EnterTokenCycle(*context.User.CurrentPlayer(), context.Application);
            owner.PushState(std::make_shared<TokenShopRefreshedPopupStateController>(context));
        });
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewTokenOfTheWeekAutoOpen(Context& context, IStateBase& owner)
{
    const auto isNew = [&context] { return !context.User.CurrentPlayer()->TokenShopData->WasNewTokenPopupShown; };
    return std::make_shared<AutoOpen>("TokenOfTheWeekPopupState", isNew,
        [&context, &owner]
        {
            context.User.CurrentPlayer()->TokenShopData->WasNewTokenPopupShown = true;
            owner.PushState(std::make_shared<TokenOfTheWeekPopupStateController>(context));
        });
}

}
