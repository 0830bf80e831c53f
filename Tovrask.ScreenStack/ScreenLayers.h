#pragma once

#include "Tovrask.ScreenStack/StateStack.h"

namespace Host
{

class ICanvas;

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

    void OnCurrentStateWillChange(const StateStack&, IStateBase*) override {}
    void OnCurrentStateDidChange(const StateStack& stateStack, IStateBase* newState) override;

private:
    Host::ICanvas& popupBackground;
};

// Shows the worlds that no opaque screen covers.
class ScreenWorldLayer : public IStateStackDelegate
{
public:
    explicit ScreenWorldLayer(Host::ICanvas& world) : world(world) {}

    void OnCurrentStateWillChange(const StateStack&, IStateBase*) override {}
    void OnCurrentStateDidChange(const StateStack& stateStack, IStateBase* newState) override;

private:
    Host::ICanvas& world; // All worlds are drawn on it.
};

}
