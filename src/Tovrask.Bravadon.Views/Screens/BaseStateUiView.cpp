#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void BaseStateUiView::OnEnabled()
{
    StateUiView::OnEnabled();
    frames = Host::Platform::Current()
                 .frames.During(Host::FrameStage::Updaters)
                 .Subscribe(this, &BaseStateUiView::CheckKeys);
}

void BaseStateUiView::OnDisabled()
{
    frames = {};
    StateUiView::OnDisabled();
}

void BaseStateUiView::CheckKeys()
{
    const Host::Input& input = Host::Platform::Current().input;
    if (input.WasReleased(Host::Key::Back))
        OnBackButtonPressed.Raise();
    if (input.WasReleased(Host::Key::Developer)) // F4, which no screen uses
        OnEmptyButtonPressed.Raise();
}

}
