#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"

#include "Base/FrameTime.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Navigation/NavigationModel.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultInterest.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultRules.h"

namespace Tovrask::Bravadon::Controllers
{

using BackendConfigs::CdnItemConfigs;

namespace
{

const BackendConfigs::VaultConfig& GetVaultConfig(const Context& context)
{
    return *context.Application.Configurations.Get(&CdnItemConfigs::VaultConfig);
}

Data::VaultEntryViewData MakeVaultEntry(int limit, int lastShown, int unpaid)
{
    return {.MaxCurrencyAmount = limit, .CurrentCurrencyAmount = lastShown, .CurrencyAmountChange = unpaid};
}

}

CurrencyStatusController::CurrencyStatusController(
    Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine, Views::CurrencyStatusUiView& uiView)
    : OverlayCanvasController(screenMachine, uiView), context(context)
{
    subscriptions.push_back(uiView.OnOptionsButtonClicked().Subscribe(
        [&context, &screenMachine] { Need(screenMachine.CurrentState()).PushState(NewOptionsMenuState(context)); }));
    subscriptions.push_back(
        uiView.OnCloseButtonClicked().Subscribe(this, &CurrencyStatusController::OnCloseButtonClicked));
    subscriptions.push_back(
        uiView.OnRedirectButtonClicked.Subscribe(this, &CurrencyStatusController::OnRedirectButtonClicked));
    subscriptions.push_back(uiView.OnVaultButtonClicked().Subscribe([this] { Redirect({"VaultState"}); }));

    std::vector<float> milestones;
    for (const auto& milestone : GetVaultConfig(context).Milestones)
        milestones.push_back(static_cast<float>(milestone->Percentage) * 0.01f);
    uiView.VaultBar().Init(milestones, GetVaultProgress());
}

void CurrencyStatusController::UpdateCurrencyStatus()
{
    ShowBalances(/*simulatedCurrencies=*/{}, /*animate=*/true);
    ShowNewTotalVaultProgress();
}

void CurrencyStatusController::SimulateCurrencyStatus(const std::map<std::string, int>& simulatedCurrencies)
{
    ShowBalances(simulatedCurrencies, /*animate=*/false);
}

void CurrencyStatusController::ShowVaultProgressUpdatedAnimation()
{
    Data::VaultData& vault = *context.User.CurrentPlayer()->Vault;
    const Ref<Data::VaultInterestData> limits = Logic::GetVaultLimits(GetVaultConfig(context));
    const Ref<Data::VaultInterestData> unpaid = Logic::ComputeUnpaidInterest(vault, GetVaultConfig(context));
    const Ref<Data::VaultInterestData> last = vault.LastShownVaultCurrencyBarProgress;
    UiView().VaultPanel().ShowVaultProgressUpdatedAnimation({
        .SoftCurrencyViewData = MakeVaultEntry(limits->SoftCurrency, last->SoftCurrency, unpaid->SoftCurrency),
        .PremiumCurrencyViewData =
            MakeVaultEntry(limits->PremiumCurrency, last->PremiumCurrency, unpaid->PremiumCurrency),
        .HeroDuplicatesViewData = MakeVaultEntry(limits->HeroDuplicates, last->HeroDuplicates, unpaid->HeroDuplicates),
        .ChampionDuplicatesViewData =
            MakeVaultEntry(limits->ChampionDuplicates, last->ChampionDuplicates, unpaid->ChampionDuplicates),
    });
    ShowNewTotalVaultProgress();
    Logic::UpdateLastShownCurrencyBarVaultData(vault);
}

void CurrencyStatusController::ShowNewTotalVaultProgress() { UiView().VaultBar().UpdateProgress(GetVaultProgress()); }

bool CurrencyStatusController::CanShowTokens() const { return Logic::GetTokenCycle(context.Application) != nullptr; }

void CurrencyStatusController::OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, IStateBase* newState)
{
    // Only the current screen itself can have a close button. Other settings may come from a screen below.
    const auto ownSettings = GetSettingsOfCurrentScreen();
    UiView().SetCloseButtonVisibility(ownSettings && ownSettings->OnCloseButtonClicked);
    // The badge belongs to the button that opens the options menu. While this menu is open, the button needs no badge.
    const bool canShowBadge = newState && newState->Id() != "OptionsMenuState";
    WhenThereIsTime(*this,
        [this, canShowBadge] {
            UiView().SetNotificationVisibility(canShowBadge && context.Application.NewsContentProvider.HasUnseenNews());
        });
    UpdateState(
        FollowScreens(stateStack, &StateControllerBase::CurrencyStatusSettings).value_or(Data::NoCurrencyBar()));
    UpdateCurrencyStatus();

    UiView().SetTokenSprite(Logic::GetCurrentTokenCreative(context.Application).sprite);
}

void CurrencyStatusController::UpdateState(const Data::CurrencyStatusSettings& settings)
{
    allowCurrencyRedirects = settings.AllowCurrencyRedirects;
    Views::CurrencyStatusUiView& view = UiView();
    view.SetSettingsButtonVisibility(settings.SettingsButtonVisible);
    view.SetBackgroundImageVisibility(settings.StatusBackgroundImageVisible);
    view.SetPrestigePointsPanelVisibility(settings.PrestigePointsVisible);
    view.SetTokensPanelVisibility(settings.TokensVisible && CanShowTokens());
    view.SetSoftCurrencyVisibility(settings.SoftCurrencyVisible);
    view.SetPremiumCurrencyVisibility(settings.PremiumCurrencyVisible);
    view.SetRuneCurrencyVisibility(settings.RuneCurrencyVisible);
    view.SetVaultPanelVisibility(
        !settings.HideVaultIcon && Logic::NavigationModel(context.User, context.Application).IsVaultOpen());
    view.SetLeadsToShop(allowCurrencyRedirects && !settings.SellsCurrencies &&
                        context.Application.OnboardingContext.WasShopIntroduced());
    view.SetVisibility(!settings.HideCurrencyStatusPanel);
}

void CurrencyStatusController::ShowBalances(const std::map<std::string, int>& simulatedCurrencies, bool animate)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    const auto balanceOf = [&](const std::string& id)
    {
        if (!player.Currencies.TryGet(id))
            return 0; // A simulated amount replaces a balance, but does not add a currency.
        return simulatedCurrencies.contains(id) ? simulatedCurrencies.at(id) : Logic::GetCurrencyBalance(player, id);
    };
    const Logic::LeagueIntermediateMilestonesList milestones(context.Application.Configurations);
    const auto [leagueStart, nextLeagueStart] = milestones.GetCurrentProgressionRange(player);
    UiView().UpdateAmounts(balanceOf, leagueStart, nextLeagueStart, animate);
}

float CurrencyStatusController::GetVaultProgress() const
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    return Logic::GetVaultProgress(*player.Vault->StoredVaultInterest, player, context.Application);
}

std::optional<Data::CurrencyStatusSettings> CurrencyStatusController::GetSettingsOfCurrentScreen() const
{
    auto* const current = As<StateControllerBase>(screenMachine.CurrentState());
    return current ? current->CurrencyStatusSettings() : std::nullopt;
}

void CurrencyStatusController::OnRedirectButtonClicked(const std::string& currencyId)
{
    const Config::CurrenciesCatalog& currencies = *context.Application.Catalogs.CurrenciesCatalog;
    const Logic::OnboardingContext& onboarding = context.Application.OnboardingContext;
    const bool isSoldInShop = currencyId == currencies.softCurrency->id || currencyId == currencies.premiumCurrency->id;
    if (currencyId == currencies.tokensEntry->id)
        Redirect({.StateId = "TokenShopState", .Way = Destination::Popup});
    else if (currencyId == currencies.prestigePointsEntry->id && onboarding.WasLeaguesMapIntroduced())
        Redirect({.StateId = "LeaguesMapState"});
    else if (isSoldInShop && onboarding.WasShopIntroduced())
        OpenShop(currencyId);
}

void CurrencyStatusController::OpenShop(const std::string& currencyId)
{
    const auto settings = GetSettingsOfCurrentScreen();
    const bool opensPopup = settings && settings->OpenShopInPopupMode;
    Redirect({
        .StateId = "ShopGoldGemState",
        .Way = opensPopup ? Destination::Popup : Destination::Present,
        .CurrencyId = currencyId,
    });
}

void CurrencyStatusController::OnCloseButtonClicked()
{
    if (const auto settings = GetSettingsOfCurrentScreen(); settings && settings->OnCloseButtonClicked)
        settings->OnCloseButtonClicked();
}

void CurrencyStatusController::Redirect(const Destination& destination)
{
    if (allowCurrencyRedirects && Need(screenMachine.CurrentState()).Id() != destination.StateId)
        GoTo(context, screenMachine, destination);
}

}
