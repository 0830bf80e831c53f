#include "Tovrask.Bravadon.Storage/Onboarding/OnboardingDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(OnboardingDocument, Record,
    FIELD(PrologueStage, "pS"),
    FIELD(DoneOnboardingSteps, "dOS"),
    FIELD(CurrentPrologueStep, "cPs"),
    FIELD(CurrentOnboardingStep, "currOS"),
    FIELD(UnlockedArmySize, "uAS"),
    FIELD(HasSeenUnlockedPvp, "hSUP"),
    FIELD(PrologueStageAttempt, "pSA"),
    FIELD(NumberOfVictories, "nV"),
    FIELD(NumberOfLosses, "nL"))

RECORD(TutorialDocument, Record,
    FIELD(StartingHero, "sH"),
    FIELD(DoneTutorialSteps, "dTs"))

RECORD(ScheduledSpeechDocument, Record,
    FIELD(SpeechDialogId, "sDId"),
    FIELD(StateId, "sId"))

}
