#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogActorViewConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(SpeechDialogActorViewConfig, Record,
    REQUIRED(actorNameKey),
    FIELD(actorIcon),
    FIELD(actorSize),
    FIELD(actorOffset),
    FIELD(actorOffsetLeft),
    FIELD(actorNameColor),
    FIELD(userDarkFactionMaterial))

}
