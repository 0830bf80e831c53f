#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"

#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"

namespace Tovrask::Bravadon::Config
{

ENUM(SpeechPosition,
    VALUE(Right),
    VALUE(Left))

RECORD(SpeechDialogEntry, CatalogEntry,
    FIELD(dialogKey),
    FIELD(shouldPauseGame),
    FIELD(usePriorityQueue),
    FIELD(actorPosition),
    REQUIRED(actorViewConfig),
    FIELD(secondaryActorsViewConfig),
    FIELD(actorSize))

RECORD(SpeechDialogCatalog, Record,
    FIELD(entries))

RECORD(OnboardingStepCatalogEntry, CatalogEntry,
    FIELD(introDialogs),
    FIELD(specificState),
    FIELD(unlockAtLeague),
    FIELD(unlockAtTournament))

RECORD(OnboardingStepsCatalog, Record,
    FIELD(entries))

}
