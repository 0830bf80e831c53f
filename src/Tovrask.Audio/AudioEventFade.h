#pragma once

#include <string>

namespace Tovrask::Audio
{

struct AudioEventDataFade;

enum class EFadeDirection
{
    Idle,
    FadeIn,
    FadeOut,
};

// A volume that fades in or out.
class AudioEventFade
{
public:
    void Initialize(const AudioEventDataFade& dataFade);
    void Reset(); // sets the volume to 0

    // Fades from the current volume. If `seconds` is negative, the data's fade time is used. If it is 0, the final
    // volume is set at once.
    void StartFadeIn(float seconds = -1);
    void StartFadeOut(float seconds = -1);
    void OnUpdate(float deltaTime);

    bool IsActive() const { return direction != EFadeDirection::Idle; }
    float FadeVolume() const { return volume; }
    std::string ToText() const;

private:
    void Start(EFadeDirection to, float seconds);

    const AudioEventDataFade* data = nullptr;
    EFadeDirection direction = EFadeDirection::Idle;
    float volume = 0;
    float speed = 0;    // change of the progress per second
    float progress = 0; // 0 to 1 while fading in, back to 0 while fading out
};

}
