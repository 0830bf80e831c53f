#pragma once

#include "Host/Scene/ICanvas.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <ranges>

namespace Tovrask::Bravadon::Controllers
{

// Keeps a view while screens come and go. A bar lies above its screen, and below the popups on it.
template<class TUiView>
class OverlayCanvasController : public ScreenStack::IStateStackDelegate
{
public:
    ~OverlayCanvasController() override
    {
        if (uiView)
            uiView->Destroy();
    }
    OverlayCanvasController(const OverlayCanvasController&) = delete;
    OverlayCanvasController& operator=(const OverlayCanvasController&) = delete;

    TUiView& UiView() const { return Need(uiView.Get()); }

protected:
    OverlayCanvasController(ScreenStack::ScreenMachine& screenMachine, TUiView& uiView)
        : screenMachine(screenMachine), uiView(&uiView), stackChanges(screenMachine.StackDelegates.Subscribe(this))
    {
        uiView.SetVisibility(false);
    }

    // What the screens want of the bar: follows the uppermost one that has settings. None when no screen has any. A
    // popup that says nothing leaves the bar as the screen below wants it.
    template<class T>
    std::optional<T> FollowScreens(
        const ScreenStack::StateStack& stateStack, std::optional<T> (StateControllerBase::*getSettings)())
    {
        for (const auto& state : std::ranges::reverse_view(stateStack.States()))
        {
            std::optional<T> settings = (As<StateControllerBase>(state.get())->*getSettings)();
            if (!settings)
                continue;

            constexpr int OverlayOffset = 15;
            UiView().SetSortingOrder(Need(state->BaseUiView()).Canvas().SortingOrder() + OverlayOffset);
            return settings;
        }
        return {};
    }

    ScreenStack::ScreenMachine& screenMachine;

private:
    const Host::ScenePointer<TUiView> uiView;
    const Subscription stackChanges;
};

}
