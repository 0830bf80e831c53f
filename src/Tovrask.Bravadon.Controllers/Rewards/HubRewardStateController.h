#pragma once

#include "Tovrask.Bravadon.Controllers/Rewards/HubRewardDecorators.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Rewards/HubRewardStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

// An invisible screen above a hub while rewards fly into it. The player can only watch, so this screen must always
// close, even after an error.
class HubRewardStateController : public StateController<Views::HubRewardStateUiView>
{
public:
    static constexpr const char* StateName = "HubRewardState";

    HubRewardStateController(
        Controllers::Context& context, const Logic::HubRewardAnimationModel& model, HubRewardStateArgs args);

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnSendToBack() override;
    void OnTransitionInCompleted() override;
    void OnBackButtonPressed() override {}

private:
    void OnAnimationEnded();
    void Close();

    const Logic::HubRewardAnimationModel& model;
    const HubRewardStateArgs args;
    std::optional<HubRewardAnimationController> animation;
    std::optional<HubCurrencyRewardDecoratorController> currencies;
    std::optional<HubChampionRewardDecoratorController> champions;
    std::optional<HubArtifactRewardDecoratorController> artifacts;
    ScreenStack::LockHandle touchLock;
    bool isClosing = false;
};

}
