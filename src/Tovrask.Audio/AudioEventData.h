#pragma once

#include "Base/Record.h"
#include "Host/Curve.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Audio
{

// How the next clip is chosen.
enum class EPlayMode
{
    Sequential,
    Probability,
    RandomNoRepeat, // at random; in a LoopCycle, no clip plays twice in a row
    UserDefined,    // The caller chooses the clip.
    Custom,         // CustomPlayModeList combines the modes above.
    RandomNoRepeatGlobal,
};
ENUM_TYPE(EPlayMode)

enum class ELoopMode
{
    OneShot,
    LoopSingle,
    LoopCycle, // The clips play one after the other, without end.
};
ENUM_TYPE(ELoopMode)

enum class EPriority
{
    Low,
    Normal,
    High,
    Epic,
};
ENUM_TYPE(EPriority)

// When a sound has reached its InstanceLimit, one of its instances may be stopped, so that a new one can start.
enum class StealInstance
{
    Dont,
    StealOldest,
    StealNewest,
};
ENUM_TYPE(StealInstance)

struct AudioMinMax
{
    float Min = 1;
    float Max = 1;
    STRUCT_TYPE

    float Value() const; // Returns another random value each time.
};

struct AudioEventDataClip
{
    AssetReference ClipReference; // "sounds/battle/Strike"
    float Delay = 0;              // All times are in seconds.
    float Probability = 100;
    float Volume = 1;
    float Pitch = 1;
    std::vector<float> StartPoints; // The clip begins at one of these times, chosen at random.
    float BeatsPerMinute = 0;       // The game ignores this value. It only informs authors.
    float LeadInLength = 0;         // length of what comes before the music; overlaps the previous clip
    float LeadOutLength = 0;        // length of what comes after the music; the next clip overlaps it
    STRUCT_TYPE

    float GetRandomStartPoint() const;
};

struct AudioEventDataFade
{
    AudioMinMax FadeInTime{0, 0};
    AudioMinMax FadeOutTime{0, 0};
    Host::Curve FadeInCurve = Host::Curve::Straight();
    Host::Curve FadeOutCurve{{{0, 1, -1, -1}, {1, 0, -1, -1}}};
    STRUCT_TYPE
};

// How a sound becomes softer with the distance.
enum class AudioRolloffMode
{
    Logarithmic, // Half as loud at twice the distance.
    Linear,      // Silent at the largest distance.
};
ENUM_TYPE(AudioRolloffMode)

// How a sound is mixed, and where it comes from.
struct AudioSourceData
{
    std::string MixerGroup = "SFX"; // The player can switch each group off.
    float panStereo = 0;            // -1 is left, 1 is right
    float spatialBlend = 0;         // from 0 to 1: how much the sound's position and the members below count
    float spread = 0;               // in degrees; at 180, the sound comes equally from both sides
    float dopplerLevel = 0;         // strength of the Doppler effect; 1 is natural
    float minDistance = 0;          // Below this distance, the sound becomes no louder.
    float maxDistance = 100;        // Beyond this distance, the sound becomes no softer.
    AudioRolloffMode rolloffMode = AudioRolloffMode::Linear;
    STRUCT_TYPE
};

struct CustomPlayModeEntry
{
    EPlayMode PlayMode = EPlayMode::Sequential;
    // How many clips this step plays. If the value is negative, the step never ends. With UserDefined, the value is the
    // index of the clip instead.
    int32_t Value = 0;
    STRUCT_TYPE
};

// Sounds that share a limit.
struct AudioGroupData : Record
{
    int32_t maxInstances = 0;
    RECORD_TYPE
};

// A sound of the game: its clips, its volume, how often it may play at once, and so on.
struct AudioEventData : Record
{
    bool StopOnSceneChange = false;
    std::vector<AudioEventDataClip> AudioDefinitions;
    AudioSourceData SourceData;
    EPlayMode PlayMode = EPlayMode::Sequential;
    ELoopMode LoopMode = ELoopMode::OneShot;
    std::vector<CustomPlayModeEntry> CustomPlayModeList;
    AudioMinMax Volume;
    AudioMinMax Pitch;
    AudioEventDataFade FadeInOut; // when the sound begins and when it is stopped
    AudioEventDataFade CrossFade; // between clips
    const AudioEventData* Intro = nullptr;
    const AudioEventData* Outro = nullptr; // played when the sound is stopped with a fade

    EPriority Priority = EPriority::Normal;
    int32_t InstanceLimit = 0; // 0 for no limit
    Audio::StealInstance StealInstance = Audio::StealInstance::Dont;
    // If InstanceLimit is set, a new instance is refused until this fraction of the previous instance has played.
    float OverlappingLimitRelativeLength = 0;
    const AudioGroupData* Group = nullptr;
    RECORD_TYPE
};

}
