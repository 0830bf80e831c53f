#include "Tovrask.Bravadon.Game/SleepTimeComponent.h"

#include "Host/IDevice.h"
#include "Host/Platform.h"

namespace Tovrask::Bravadon::Game
{

SleepTimeComponent::SleepTimeComponent(Host::Platform& platform)
    : platform(platform),
      frames(platform.frames.During(Host::FrameStage::Updaters).Subscribe(this, &SleepTimeComponent::Step))
{
}

void SleepTimeComponent::Step(const Host::Frame& frame)
{
    elapsedTime = platform.input.IsTouched() ? 0 : elapsedTime + frame.duration;
    SetSleepStatus(elapsedTime >= SecondsToAllowSleep);
}

void SleepTimeComponent::SetSleepStatus(bool isAllowed)
{
    if (std::exchange(isSleepAllowed, isAllowed) != isAllowed)
        platform.device->KeepAwake(!isAllowed);
}

}
