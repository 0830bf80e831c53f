#include "Tovrask.ScreenStack/ScreenLayers.h"

#include "Host/Scene/ICanvas.h"
#include "Tovrask.ScreenStack/IStateBase.h"

#include <ranges>

namespace Tovrask::ScreenStack
{

namespace
{

// Returns the view of the topmost visible popup that dims what is behind it, or null if there is no such popup.
IStateUiView* FindViewWithBackground(const StateStack& stateStack)
{
    for (const auto& state : stateStack.States() | std::views::drop(1) | std::views::reverse) // The root is no popup.
    {
        if (state->GetScreenType() == ScreenType::Opaque)
            return nullptr;
        if (state->BaseUiView() && state->BaseUiView()->HasOverlayBackground())
            return state->BaseUiView();
    }
    return nullptr;
}

}

ScreenUiLayer::ScreenUiLayer(Host::ICanvas& popupBackground) : popupBackground(popupBackground)
{
    popupBackground.Show(false);
}

void ScreenUiLayer::OnCurrentStateDidChange(const StateStack& stateStack, IStateBase*)
{
    int order = 0;
    for (const auto& state : stateStack.States())
    {
        if (IStateUiView* view = state->BaseUiView())
        {
            view->Canvas().Show(!stateStack.IsStateCoveredByOpaqueState(*state));
            view->Canvas().SetSortingOrder(order);
        }
        order += ScreenOffset;
    }

    IStateUiView* const dimming = FindViewWithBackground(stateStack);
    popupBackground.Show(dimming != nullptr);
    if (dimming) // The background lies between the popup and the screen behind the popup.
        popupBackground.SetSortingOrder(dimming->Canvas().SortingOrder() - ScreenOffset / 2);
}

void ScreenWorldLayer::OnCurrentStateDidChange(const StateStack& stateStack, IStateBase*)
{
    bool isAnyVisible = false;
    for (const auto& state : stateStack.States())
    {
        IStateWorldView* const view = state->BaseWorldView();
        if (!view)
            continue;

        const bool isVisible = !stateStack.IsStateCoveredByOpaqueState(*state);
        view->SetVisible(isVisible);
        isAnyVisible |= isVisible;
    }
    worldCamera.SetActive(isAnyVisible);
}

}
