#pragma once

#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::ScreenStack
{

// A screen that knows the classes of its views. Both are scene objects.
template<class TUiView, class TWorldView, class TBase = IStateBase>
class StateBase : public TBase
{
public:
    IStateUiView* BaseUiView() const final { return uiView.Get(); }
    IStateWorldView* BaseWorldView() const final { return worldView.Get(); }

    // These throw while there is no such view.
    TUiView& UiView() const { return Need(uiView.Get()); }
    TWorldView& WorldView() const { return Need(worldView.Get()); }

protected:
    using TBase::TBase;

    Host::ScenePointer<TUiView> uiView; // Set in InstantiateViews.
    Host::ScenePointer<TWorldView> worldView;
};

}
