#pragma once

#include <memory>
#include <source_location>
#include <string>

namespace Host
{
class AudioMixer;
}

namespace Tovrask::Audio
{

struct AudioEventData;
class AudioEvent;
class AudioEventManager;

using CallerInfo = std::source_location;

// A sound that its caller controls. It can be used until it is released.
class AudioObject
{
public:
    explicit AudioObject(const std::shared_ptr<AudioEventManager>& manager) : manager(manager) {}

    void Play(); // Starts the sound anew, even if it is still playing.
    void Stop(bool immediately);
    bool IsPlaying() const;
    void SetVolume(float factor); // 0 to 1
    void SetPitch(float factor);  // 0 to 5

    bool IsAcquired() const { return isAcquired; }
    void Acquire(const AudioEventData* eventData, const CallerInfo& caller);
    void Release(bool stopImmediately, const CallerInfo& caller);
    std::string AcquiredAt() const; // "File.cpp:12 - Function"
    std::string ReleasedAt() const;

private:
    void ThrowIfReleased() const;
    AudioEvent* CurrentEvent() const; // null if the event already plays another sound

    std::weak_ptr<AudioEventManager> manager;
    const AudioEventData* audioEventData = nullptr;
    AudioEvent* audioEvent = nullptr;
    int generation = 0;
    float volume = 1;
    float pitch = 1;
    bool isAcquired = false;
    CallerInfo acquiredAt;
    CallerInfo releasedAt;
};

}
