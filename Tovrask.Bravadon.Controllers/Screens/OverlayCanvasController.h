#pragma once

#include "Host/Scene/ICanvas.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

// Keeps a bar above the screen that it belongs to, and below the popups that cover that screen. It stays for as long as
// the screen machine.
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
        : screenMachine(screenMachine), uiView(&uiView)
    {
        screenMachine.StackDelegates.Add(this);
        uiView.SetVisibility(false);
    }

    void UpdateOverlaySortingOrder(const ScreenStack::IStateBase& state)
    {
        constexpr int OverlayOffset = 15;
        UiView().SetSortingOrder(Need(state.BaseUiView()).Canvas().SortingOrder() + OverlayOffset);
    }

    ScreenStack::ScreenMachine& screenMachine;

private:
    const Host::ScenePointer<TUiView> uiView;
};

}
