#pragma once

#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::ScreenStack
{

// A screen that knows the classes of its views. Both are scene objects.
template<class TUiView, class TWorldView>
class StateBase : public IStateBase
{
public:
    IStateUiView* BaseUiView() const final { return uiView.Get(); }
    IStateWorldView* BaseWorldView() const final { return worldView.Get(); }

    // These throw while there is no such view.
    TUiView& UiView() const { return Need(uiView.Get()); }
    TWorldView& WorldView() const { return Need(worldView.Get()); }

protected:
    using IStateBase::IStateBase;

    Host::ScenePointer<TUiView> uiView; // Set in InstantiateViews.
    Host::ScenePointer<TWorldView> worldView;
};

}
