#include "Tovrask.Audio/AudioObject.h"

#include "Base/Errors.h"
#include "Tovrask.Audio/AudioEventData.h"
#include "Tovrask.Audio/AudioEventManager.h"

namespace Tovrask::Audio
{

namespace
{

std::string ToText(const CallerInfo& caller)
{
    return std::string(caller.file_name()) + ":" + std::to_string(caller.line()) + " - " + caller.function_name();
}

}

void AudioObject::Acquire(const AudioEventData* eventData, const CallerInfo& caller)
{
    if (!eventData)
        throw ArgumentNullException("audioEventData");

    audioEventData = eventData;
    audioEvent = nullptr;
    // The AudioEvent also applies the sound's own volume and pitch. So both count twice until SetVolume or SetPitch
    // replaces the values that are set here.
    volume = eventData->Volume.Value();
    pitch = eventData->Pitch.Value();
    isAcquired = true;
    acquiredAt = caller;
}

void AudioObject::Release(bool stopImmediately, const CallerInfo& caller)
{
    Stop(stopImmediately);
    audioEvent = nullptr;
    isAcquired = false;
    releasedAt = caller;
}

std::string AudioObject::AcquiredAt() const { return ToText(acquiredAt); }

std::string AudioObject::ReleasedAt() const { return ToText(releasedAt); }

void AudioObject::Play()
{
    Stop(/*immediately=*/true);
    const auto owner = manager.lock(); // null after AudioManager::End
    audioEvent = owner ? owner->PlayOneShot(*audioEventData, /*attachedTo=*/{}, volume, pitch) : nullptr;
    generation = audioEvent ? audioEvent->Generation() : 0;
}

void AudioObject::Stop(bool immediately)
{
    ThrowIfReleased();
    if (AudioEvent* event = CurrentEvent())
        event->Stop(immediately);
}

bool AudioObject::IsPlaying() const
{
    ThrowIfReleased();
    const AudioEvent* event = CurrentEvent();
    return event && event->IsPlaying();
}

void AudioObject::SetVolume(float factor)
{
    ThrowIfReleased();
    volume = factor;
    if (AudioEvent* event = CurrentEvent())
        event->SetVolume(factor);
}

void AudioObject::SetPitch(float factor)
{
    ThrowIfReleased();
    pitch = factor;
    if (AudioEvent* event = CurrentEvent())
        event->SetPitch(factor);
}

void AudioObject::ThrowIfReleased() const
{
    if (!isAcquired)
        throw InvalidOperationException("AudioObject is no longer valid. It was released at: " + ReleasedAt());
}

AudioEvent* AudioObject::CurrentEvent() const
{
    return audioEvent && !manager.expired() && audioEvent->Generation() == generation ? audioEvent : nullptr;
}

}
