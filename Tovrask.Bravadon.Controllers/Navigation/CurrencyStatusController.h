#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/OverlayCanvasController.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// The bar at the top shows what the player owns, where the current screen wants it.
class CurrencyStatusController : public OverlayCanvasController<Views::CurrencyStatusUiView>
{
public:
    CurrencyStatusController(
        Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine, Views::CurrencyStatusUiView& uiView);

    void UpdateCurrencyStatus(); // Counts to what the player owns now. Call it after a change.

    void OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase* newState) override;

private:
    void UpdateState(const Data::CurrencyStatusSettings& settings);

    Controllers::Context& context;
    Subscription options;
};

}
