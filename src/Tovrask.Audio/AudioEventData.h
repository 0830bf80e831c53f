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
    RandomNoRepeat, // At random; in a LoopCycle none twice in a row.
    UserDefined,    // The caller says which.
    Custom,         // By a program of the modes above.
    RandomNoRepeatGlobal,
};
ENUM_TYPE(EPlayMode)

enum class ELoopMode
{
    OneShot,
    LoopSingle,
    LoopCycle, // Clip follows clip.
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

// What makes room when a sound plays as often as it may.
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

    float Value() const; // Another one each time.
};

struct AudioEventDataClip
{
    AssetReference ClipReference; // "sounds/battle/Strike"
    float Delay = 0;              // All times are in seconds.
    float Probability = 100;
    float Volume = 1;
    float Pitch = 1;
    std::vector<float> StartPoints; // It begins at one of them.
    float BeatsPerMinute = 0;       // Only a note for authors.
    float LeadInLength = 0;         // What sounds before the music begins. It overlaps the clip before.
    float LeadOutLength = 0;        // What sounds after the music has ended. The next clip overlaps it.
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

// How a sound fades with its distance.
enum class AudioRolloffMode
{
    Logarithmic, // Half as loud at twice the distance.
    Linear,      // Silent at the largest distance.
};
ENUM_TYPE(AudioRolloffMode)

// Where the sound comes out.
struct AudioSourceData
{
    std::string MixerGroup = "SFX"; // The player can switch each group off.
    float panStereo = 0;            // -1 is left, 1 is right
    float spatialBlend = 0;         // From 0 to 1: how much its place in the world counts, and with it all below.
    float spread = 0;               // In degrees. At 180 it comes from both sides alike.
    float dopplerLevel = 0;         // 1 changes the pitch of what moves as nature does.
    float minDistance = 0;          // It is no louder when it is nearer.
    float maxDistance = 100;        // It is no softer when it is farther.
    AudioRolloffMode rolloffMode = AudioRolloffMode::Linear;
    STRUCT_TYPE
};

struct CustomPlayModeEntry
{
    EPlayMode PlayMode = EPlayMode::Sequential;
    int32_t Value = 0; // How many times, below 0 for ever; with UserDefined, which clip.
    STRUCT_TYPE
};

// Sounds that share a limit.
struct AudioGroupData : Record
{
    int32_t maxInstances = 0;
    RECORD_TYPE
};

// A sound as the game knows it: which clips, how loud, how often at once.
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
    AudioEventDataFade FadeInOut; // when it begins and when it is stopped
    AudioEventDataFade CrossFade; // between clips
    const AudioEventData* Intro = nullptr;
    const AudioEventData* Outro = nullptr; // when it is stopped with a fade

    EPriority Priority = EPriority::Normal;
    int32_t InstanceLimit = 0; // 0: none
    Audio::StealInstance StealInstance = Audio::StealInstance::Dont;
    float OverlappingLimitRelativeLength = 0; // With a limit: no other one begins during this first part of it.
    const AudioGroupData* Group = nullptr;
    RECORD_TYPE
};

}
