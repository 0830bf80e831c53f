#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/OverlayCanvasController.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"

namespace Tovrask::Bravadon::Controllers
{

struct Destination;

// The bar at the top shows what the player owns, where the current screen wants it, and leads to where there is more.
class CurrencyStatusController : public OverlayCanvasController<Views::CurrencyStatusUiView>, public TaskOwner
{
public:
    CurrencyStatusController(
        Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine, Views::CurrencyStatusUiView& uiView);

    void UpdateCurrencyStatus(); // Counts to what the player owns now. Call it after a change.
    void SimulateCurrencyStatus(const std::map<std::string, int>& simulatedCurrencies); // these at once, by id

    void ShowVaultProgressUpdatedAnimation(); // Pays the vault's interest.
    void ShowNewTotalVaultProgress();
    void UpdateState(const Data::CurrencyStatusSettings& settings);
    bool CanShowTokens() const;

    void OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, IStateBase* newState) override;

private:
    void ShowBalances(const std::map<std::string, int>& simulatedCurrencies, bool animate);
    float GetVaultProgress() const;
    std::optional<Data::CurrencyStatusSettings> GetSettingsOfCurrentScreen() const;
    void OnRedirectButtonClicked(const std::string& currencyId);
    void OnCloseButtonClicked();
    void Redirect(const Destination& destination);

    Controllers::Context& context;
    bool allowCurrencyRedirects = false;
    Subscriptions subscriptions;
};

}
