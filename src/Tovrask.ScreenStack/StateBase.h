#pragma once

#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::ScreenStack
{

// A screen with typed access to its two views, which are scene objects.
template<class TUiView, class TWorldView, class TBase = IStateBase>
class StateBase : public TBase
{
public:
    IStateUiView* BaseUiView() const final { return uiView.Get(); }
    IStateWorldView* BaseWorldView() const final { return worldView.Get(); }

    // Both functions throw while the view does not exist.
    TUiView& UiView() const { return Need(uiView.Get()); }
    TWorldView& WorldView() const { return Need(worldView.Get()); }

protected:
    using TBase::TBase;

    Host::ScenePointer<TUiView> uiView; // Set in InstantiateViews.
    Host::ScenePointer<TWorldView> worldView;
};

}
