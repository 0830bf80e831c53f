#pragma once

#include "Tovrask.ScreenStack/StateStack.h"

namespace Host
{
class ICanvas;
class ISceneObject;
}

namespace Tovrask::ScreenStack
{

// Draws the screens' canvases in the order of the stack and hides the canvases that an opaque screen covers. All popups
// share one background, which dims what is behind it. This background lies directly below the topmost popup that asks
// for it.
class ScreenUiLayer : public IStateStackDelegate
{
public:
    static constexpr int ScreenOffset = 40; // difference between the sorting orders of neighbouring canvases

    explicit ScreenUiLayer(Host::ICanvas& popupBackground);

    void OnCurrentStateDidChange(const StateStack& stateStack, IStateBase* newState) override;

private:
    Host::ICanvas& popupBackground;
};

// Shows the worlds that no opaque screen covers. If no world is visible, the world's camera is off.
class ScreenWorldLayer : public IStateStackDelegate
{
public:
    explicit ScreenWorldLayer(Host::ISceneObject& worldCamera) : worldCamera(worldCamera) {}

    void OnCurrentStateDidChange(const StateStack& stateStack, IStateBase* newState) override;

private:
    Host::ISceneObject& worldCamera;
};

}
