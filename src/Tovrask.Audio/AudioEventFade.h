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

// A volume on its way up or down.
class AudioEventFade
{
public:
    void Initialize(const AudioEventDataFade& dataFade);
    void Reset(); // Silent.

    // From where it is now. Without a time, the data gives one; 0 jumps there.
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
    float speed = 0;    // of the progress, in a second
    float progress = 0; // 0 to 1 while fading in, back to 0 while fading out
};

}
