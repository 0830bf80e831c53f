#include "Tovrask.Audio/AudioEventFade.h"

#include "Base/Format.h"
#include "Tovrask.Audio/AudioEventData.h"

namespace Tovrask::Audio
{

void AudioEventFade::Initialize(const AudioEventDataFade& dataFade)
{
    data = &dataFade;
    Reset();
}

void AudioEventFade::Reset()
{
    direction = EFadeDirection::Idle;
    volume = speed = progress = 0;
}

void AudioEventFade::StartFadeIn(float seconds)
{
    Start(EFadeDirection::FadeIn, seconds < 0 ? Need(data).FadeInTime.Value() : seconds);
}

void AudioEventFade::StartFadeOut(float seconds)
{
    Start(EFadeDirection::FadeOut, seconds < 0 ? Need(data).FadeOutTime.Value() : seconds);
}

void AudioEventFade::Start(EFadeDirection to, float seconds)
{
    if (seconds > 0)
    {
        direction = to;
        speed = 1 / seconds;
        progress = volume;
        return;
    }
    direction = EFadeDirection::Idle;
    volume = to == EFadeDirection::FadeIn ? 1 : 0;
}

void AudioEventFade::OnUpdate(float deltaTime)
{
    if (!IsActive())
        return;

    const bool isFadingIn = direction == EFadeDirection::FadeIn;
    progress += isFadingIn ? speed * deltaTime : -speed * deltaTime;
    const float level = isFadingIn ? data->FadeInCurve.At(progress) : data->FadeOutCurve.At(1 - progress);
    volume = std::clamp(level, 0.0f, 1.0f);
    const bool hasEnded = isFadingIn ? progress >= 1 : progress <= 0;
    if (hasEnded)
        direction = EFadeDirection::Idle;
}

// Returns a text for developers. In this text, the progress is called "Accu".
std::string AudioEventFade::ToText() const
{
    constexpr std::array Directions{"Idle", "FadeIn", "FadeOut"}; // in the order of EFadeDirection
    const char* mode = At(Directions, static_cast<int>(direction));
    return Format("[Volume={0:F2}, Mode={1}, Accu={2:F2}]", volume, mode, progress);
}

}
