#pragma once

#include "Tovrask.ScreenStack/StateStack.h"

namespace Host
{
class ICanvas;
class ISceneObject;
}

namespace Tovrask::ScreenStack
{

// Draws the screens' canvases in the order of the stack and hides those that an opaque screen covers. Below the topmost
// popup that asks for it lies one common background, which dims what is behind.
class ScreenUiLayer : public IStateStackDelegate
{
public:
    static constexpr int ScreenOffset = 40; // from one canvas to the next

    explicit ScreenUiLayer(Host::ICanvas& popupBackground);

    void OnCurrentStateDidChange(const StateStack& stateStack, IStateBase* newState) override;

private:
    Host::ICanvas& popupBackground;
};

// Shows the worlds that no opaque screen covers. Without any, the world's camera is off.
class ScreenWorldLayer : public IStateStackDelegate
{
public:
    explicit ScreenWorldLayer(Host::ISceneObject& worldCamera) : worldCamera(worldCamera) {}

    void OnCurrentStateDidChange(const StateStack& stateStack, IStateBase* newState) override;

private:
    Host::ISceneObject& worldCamera;
};

}
