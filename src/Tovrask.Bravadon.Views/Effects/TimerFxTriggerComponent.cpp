#include "Tovrask.Bravadon.Views/Effects/TimerFxTriggerComponent.h"

#include "Base/Random.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Views
{

void TimerFxTriggerComponent::OnDisabled()
{
    if (timer)
        std::exchange(timer, nullptr)->Destroy();
}

void TimerFxTriggerComponent::ScheduleTimer()
{
    const float seconds = Random::Range(minimumDuration, maximumDuration);
    if (seconds <= 0)
        return;

    timer = Timers::Timer::Create(seconds);
    timer->AddListener(
        [this]
        {
            if (fxComponent->CanPlay())
                fxComponent->Play(/*fxData=*/nullptr);
            if (repeat)
                ScheduleTimer();
        });
    timer->Start();
}

}
