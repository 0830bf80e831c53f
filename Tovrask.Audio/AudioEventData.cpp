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

STRUCT(AudioMinMax, FIELD(Min), FIELD(Max))

STRUCT(AudioEventDataClip, FIELD(ClipReference), FIELD(Delay), FIELD(Probability), FIELD(Volume), FIELD(Pitch),
    FIELD(StartPoints), FIELD(LeadInLength), FIELD(LeadOutLength))

STRUCT(AudioEventDataFade, FIELD(FadeInTime), FIELD(FadeOutTime))

STRUCT(AudioSourceData, FIELD(MixerGroup), FIELD(panStereo))

STRUCT(CustomPlayModeEntry, FIELD(PlayMode), FIELD(Value))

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

float AudioEventDataClip::GetRandomStartPoint() const
{
    return StartPoints.empty() ? 0 : At(StartPoints, Random::Range(0, static_cast<int32_t>(StartPoints.size())));
}

}
