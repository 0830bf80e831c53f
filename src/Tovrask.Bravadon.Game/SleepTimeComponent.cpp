#include "Tovrask.Bravadon.Game/SleepTimeComponent.h"

#include "Host/ApplicationEvents.h"
#include "Host/IDevice.h"
#include "Host/Platform.h"

namespace Tovrask::Bravadon::Game
{

SleepTimeComponent::SleepTimeComponent(Host::Platform& platform)
    : platform(platform),
      frames(platform.frames.During(Host::FrameStage::Updaters).Subscribe(this, &SleepTimeComponent::Step)),
      pauses(platform.events.OnEvent.Subscribe(this, &SleepTimeComponent::FollowPause))
{
}

// Counts real time, because a message box can stop the game's time.
void SleepTimeComponent::Step(const Host::Frame& frame)
{
    elapsedTime = platform.input.IsTouched() ? 0 : elapsedTime + frame.unscaledDuration;
    SetSleepStatus(elapsedTime >= SecondsToAllowSleep);
}

// A minimized game has no more frames. So it must allow the device to sleep now.
void SleepTimeComponent::FollowPause(Host::ApplicationEvent event)
{
    if (event == Host::ApplicationEvent::Pause)
        SetSleepStatus(/*isAllowed=*/true);
    else if (event == Host::ApplicationEvent::Resume)
        elapsedTime = 0;
}

void SleepTimeComponent::SetSleepStatus(bool isAllowed)
{
    if (std::exchange(isSleepAllowed, isAllowed) != isAllowed)
        platform.device->KeepAwake(!isAllowed);
}

}
