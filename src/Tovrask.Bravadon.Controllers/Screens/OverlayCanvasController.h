#pragma once

#include "Host/Scene/ICanvas.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <ranges>

namespace Tovrask::Bravadon::Controllers
{

// Owns a view that stays while screens change, such as a bar. A bar is drawn above its screen, but below the popups on
// this screen.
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

    // Returns the bar's settings from the uppermost screen that has any, and places the bar above this screen. Null if
    // no screen has settings. A popup without settings does not change the bar.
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
