#include "Tovrask.Bravadon.Views/Controls/TouchDetectorComponent.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void TouchDetectorComponent::OnEnabled()
{
    Host::Input& input = Host::Platform::Current().input;
    touches.push_back(input.OnTouchBegan.Subscribe(this, &TouchDetectorComponent::ForceTouchBegan));
    touches.push_back(input.OnTouchEnded.Subscribe(this, &TouchDetectorComponent::ForceTouchEnd));
}

}
