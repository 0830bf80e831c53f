#include "Tovrask.Bravadon.Views/Controls/DoubleClickDetectorComponent.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void DoubleClickDetectorComponent::HandleClick()
{
    if (!IsActiveInHierarchy())
        return;

    const Host::Frame& frame = Host::Platform::Current().frames.Current();
    const double now = frame.gameTime;
    const double passed = now - lastSingleClickTime.value_or(-std::numeric_limits<double>::infinity());
    // While the game is paused, the time between two clicks is unknown. So they never count as a double click.
    const bool isTooSoon = frame.duration == 0 || (minimumDoubleClickTime > 0 && passed <= minimumDoubleClickTime);
    if (!isTooSoon && passed < maximumDoubleClickTime) // Two clicks in one frame may be a double click, too.
    {
        waiting.End();
        lastSingleClickTime.reset();
        OnDoubleClick.Raise();
        return;
    }
    lastSingleClickTime = now;
    WaitForSecondClick();
}

void DoubleClickDetectorComponent::WaitForSecondClick()
{
    waiting = Host::Platform::Current()
                  .frames.During(Host::FrameStage::Timers)
                  .Subscribe(
                      [this](const Host::Frame& frame)
                      {
                          if (frame.gameTime - *lastSingleClickTime < maximumDoubleClickTime)
                              return;
                          waiting.End();
                          OnSingleClick.Raise();
                      });
}

void DoubleClickDetectorComponent::OnDisabled() { waiting.End(); }

}
