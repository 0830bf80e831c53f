#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"

#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"

namespace Tovrask::Bravadon::Controllers
{

CurrencyStatusController::CurrencyStatusController(
    Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine, Views::CurrencyStatusUiView& uiView)
    : OverlayCanvasController(screenMachine, uiView),
      context(context),
      options(uiView.OnOptionsButtonClicked().Subscribe(
          [this] { Need(this->screenMachine.CurrentState()).PushState(NewSettingsState(this->context)); }))
{
}

void CurrencyStatusController::UpdateCurrencyStatus()
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    for (Views::CurrencyHolderUiView* holder : UiView().CurrencyHolders())
        holder->ChangeAmount(Logic::GetCurrencyBalance(player, holder->CurrencyId()), true);

    const Logic::LeagueIntermediateMilestonesList milestones(
        context.Application.Configurations.Get(&BackendConfigs::CdnItemConfigs::LeagueIntermediateMilestonesList));
    const auto [min, max] = milestones.GetCurrentProgressionRange(player);
    UiView().UpdateLeagueLimits(min, max);
}

void CurrencyStatusController::OnCurrentStateDidChange(
    const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase*)
{
    UpdateState(FollowScreens(stateStack, &StateControllerBase::CurrencyStatusSettings)
                    .value_or(Data::CurrencyStatusSettings{.HideCurrencyStatusPanel = true}));
    UpdateCurrencyStatus();
}

void CurrencyStatusController::UpdateState(const Data::CurrencyStatusSettings& settings)
{
    UiView().SetOptionsButtonVisibility(settings.SettingsButtonVisible);
    UiView().SetBackgroundImageVisibility(settings.StatusBackgroundImageVisible);
    UiView().SetPrestigePointsPanelVisibility(settings.PrestigePointsVisible);
    UiView().SetSoftCurrencyVisibility(settings.SoftCurrencyVisible);
    UiView().SetPremiumCurrencyVisibility(settings.PremiumCurrencyVisible);
    UiView().SetVisibility(!settings.HideCurrencyStatusPanel);
}

}
