#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(OnboardingData, Record,
    FIELD(PrologueStage),
    FIELD(DoneOnboardingSteps),
    FIELD(CurrentPrologueStep),
    FIELD(CurrentOnboardingStep),
    FIELD(UnlockedArmySize),
    FIELD(HasSeenUnlockedPvp),
    FIELD(PrologueStageAttempt),
    FIELD(NumberOfVictories),
    FIELD(NumberOfLosses))

RECORD(TutorialData, Record,
    FIELD(StartingHero))

RECORD(ScheduledSpeechData, Record,
    FIELD(SpeechDialogId),
    FIELD(StateId))

}
