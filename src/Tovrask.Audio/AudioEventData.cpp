#include "Tovrask.Audio/AudioEventData.h"

#include "Base/Random.h"

namespace Tovrask::Audio
{

ENUM(EPlayMode,
    VALUE(Sequential),
    VALUE(Probability),
    VALUE(RandomNoRepeat),
    VALUE(UserDefined),
    VALUE(Custom),
    VALUE(RandomNoRepeatGlobal))
ENUM(ELoopMode,
    VALUE(OneShot),
    VALUE(LoopSingle),
    VALUE(LoopCycle))
ENUM(EPriority,
    VALUE(Low),
    VALUE(Normal),
    VALUE(High),
    VALUE(Epic))
ENUM(StealInstance,
    VALUE(Dont),
    VALUE(StealOldest),
    VALUE(StealNewest))
ENUM(AudioRolloffMode,
    VALUE(Logarithmic),
    VALUE(Linear))

STRUCT(AudioMinMax, FIELD(Min), FIELD(Max))

STRUCT(AudioEventDataClip, FIELD(ClipReference), FIELD(Delay), FIELD(Probability), FIELD(Volume), FIELD(Pitch),
    FIELD(StartPoints), FIELD(BeatsPerMinute), FIELD(LeadInLength), FIELD(LeadOutLength))

STRUCT(AudioEventDataFade, FIELD(FadeInTime), FIELD(FadeOutTime), FIELD(FadeInCurve), FIELD(FadeOutCurve))

STRUCT(AudioSourceData, FIELD(MixerGroup), SIGNED(panStereo), FIELD(spatialBlend), FIELD(spread), FIELD(dopplerLevel),
    FIELD(minDistance), FIELD(maxDistance), FIELD(rolloffMode))

STRUCT(CustomPlayModeEntry, FIELD(PlayMode), SIGNED(Value))

RECORD(AudioGroupData, Record,
    FIELD(maxInstances))

RECORD(AudioEventData, Record,
    FIELD(StopOnSceneChange),
    FIELD(AudioDefinitions),
    FIELD(SourceData),
    FIELD(PlayMode),
    FIELD(LoopMode),
    FIELD(CustomPlayModeList),
    FIELD(Volume),
    FIELD(Pitch),
    FIELD(FadeInOut),
    FIELD(CrossFade),
    FIELD(Intro),
    FIELD(Outro),
    FIELD(Priority),
    FIELD(InstanceLimit),
    FIELD(StealInstance),
    FIELD(OverlappingLimitRelativeLength),
    FIELD(Group))

float AudioMinMax::Value() const { return Random::Range(Min, Max); }

float AudioEventDataClip::GetRandomStartPoint() const { return StartPoints.empty() ? 0 : Random::Pick(StartPoints); }

}
