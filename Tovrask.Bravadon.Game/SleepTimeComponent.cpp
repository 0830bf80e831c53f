#include "Tovrask.Bravadon.Game/SleepTimeComponent.h"

#include "Host/IDevice.h"
#include "Host/Platform.h"

namespace Tovrask::Bravadon::Game
{

SleepTimeComponent::SleepTimeComponent(Host::Platform& platform) : platform(platform)
{
    subscriptions.push_back(platform.input.OnTouchBegan.Subscribe([this] { Touch(true); }));
    subscriptions.push_back(platform.input.OnTouchEnded.Subscribe([this] { Touch(false); }));
    subscriptions.push_back(platform.frames.During(Host::FrameStage::Updaters)
                                .Subscribe(
                                    [this](const Host::Frame& frame)
                                    {
                                        elapsedTime += isTouched ? 0 : frame.duration;
                                        SetSleepStatus(elapsedTime >= SecondsToAllowSleep);
                                    }));
}

void SleepTimeComponent::Touch(bool isDown)
{
    isTouched = isDown;
    elapsedTime = 0;
}

void SleepTimeComponent::SetSleepStatus(bool isAllowed)
{
    if (std::exchange(isSleepAllowed, isAllowed) != isAllowed)
        platform.device->KeepAwake(!isAllowed);
}

}
