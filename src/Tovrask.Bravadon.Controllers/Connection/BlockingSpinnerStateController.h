#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateBreadcrumbsLogger.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Connection/LoadingStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Blocks the screen below until Hide is called.
class BlockingSpinnerStateController : public StateController<Views::LoadingStateUiView>, public IStateDisplayName
{
public:
    BlockingSpinnerStateController(const IStateBase& parent, Controllers::Context& context);

    std::string DisplayName() const override { return displayName; }
    void Hide()
    {
        WhenInFront([this] { PopState(); });
    }

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override {}

private:
    const std::string displayName;
};

}
