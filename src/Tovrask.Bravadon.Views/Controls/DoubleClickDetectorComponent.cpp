#include "Tovrask.Bravadon.Views/Controls/DoubleClickDetectorComponent.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void DoubleClickDetectorComponent::HandleClick()
{
    if (!IsActiveInHierarchy())
        return;

    if (IsDoubleClick())
    {
        waitSubscription.End();
        lastSingleClickTime.reset();
        OnDoubleClick.Raise();
        return;
    }
    lastSingleClickTime = Host::Platform::Current().frames.Current().gameTime;
    WaitForSecondClick();
}

bool DoubleClickDetectorComponent::IsDoubleClick() const
{
    const Host::Frame& frame = Host::Platform::Current().frames.Current();
    const bool isPaused = frame.duration == 0;
    if (!lastSingleClickTime || isPaused)
        return false; // While the game is paused, the time between two clicks is unknown.

    const double passed = frame.gameTime - *lastSingleClickTime;
    const bool isTooSoon = minimumDoubleClickTime > 0 && passed <= minimumDoubleClickTime;
    return !isTooSoon && passed < maximumDoubleClickTime; // Two clicks in one frame may be a double click, too.
}

void DoubleClickDetectorComponent::WaitForSecondClick()
{
    waitSubscription =
        Host::Platform::Current()
            .frames.During(Host::FrameStage::Timers)
            .Subscribe(
                [this](const Host::Frame& frame)
                {
                    if (frame.gameTime - *lastSingleClickTime < maximumDoubleClickTime)
                        return;
                    waitSubscription.End();
                    OnSingleClick.Raise();
                });
}

void DoubleClickDetectorComponent::OnDisabled() { waitSubscription.End(); }

}
