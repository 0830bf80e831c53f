#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/OverlayCanvasController.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"

namespace Tovrask::Bravadon::Controllers
{

struct Destination;

// Controls the bar at the top, which shows the player's currencies. The current screen decides what is shown. A tap on
// a currency can open a related screen, such as the shop.
class CurrencyStatusController : public OverlayCanvasController<Views::CurrencyStatusUiView>, public TaskOwner
{
public:
    CurrencyStatusController(
        Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine, Views::CurrencyStatusUiView& uiView);

    void UpdateCurrencyStatus(); // Counts up or down to the current balances. Call it after a change.
    // Shows these amounts at once, without counting. The keys are currency ids.
    void SimulateCurrencyStatus(const std::map<std::string, int>& simulatedCurrencies);

    void ShowVaultProgressUpdatedAnimation(); // also adds the unpaid interest to the vault
    void ShowNewTotalVaultProgress();
    void UpdateState(const Data::CurrencyStatusSettings& settings);
    bool CanShowTokens() const;

    void OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, IStateBase* newState) override;

private:
    void ShowBalances(const std::map<std::string, int>& simulatedCurrencies, bool animate);
    float GetVaultProgress() const;
    std::optional<Data::CurrencyStatusSettings> GetSettingsOfCurrentScreen() const;
    void OnRedirectButtonClicked(const std::string& currencyId);
    void OpenShop(const std::string& currencyId);
    void OnCloseButtonClicked();
    void Redirect(const Destination& destination);

    Controllers::Context& context;
    bool allowCurrencyRedirects = false;
    Subscriptions subscriptions;
};

}
