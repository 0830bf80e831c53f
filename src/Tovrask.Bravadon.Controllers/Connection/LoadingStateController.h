#pragma once

#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateBreadcrumbsLogger.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Connection/LoadingStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// A spinner that closes when its loader has succeeded. After each failure the player is offered another try.
class LoadingStateController : public StateController<Views::LoadingStateUiView>, public IStateDisplayName
{
public:
    LoadingStateController(LoadingStateArgs args, Controllers::Context& context);

    std::string DisplayName() const override;

protected:
    void OnCreate() override;
    void OnTransitionInCompleted() override;
    void OnBackButtonPressed() override {}

private:
    Task<> RunLoader();
    void HandleResult();

    const LoadingStateArgs args;
    std::optional<Logic::LoaderResult> result; // empty while the loader runs
};

}
