#pragma once

#include "Tovrask.Bravadon.Data/Onboarding/PrologueTutorialStep.h"

namespace Tovrask::Bravadon::Data
{

struct OnboardingData : Record
{
    int PrologueStage = 0; // number of stages won
    List<std::string> DoneOnboardingSteps;
    int CurrentPrologueStep = 0; // A PrologueTutorialStep.
    std::string CurrentOnboardingStep;
    int UnlockedArmySize = 0;
    bool HasSeenUnlockedPvp = false;
    int PrologueStageAttempt = 0; // Lost rounds of the current stage.
    int NumberOfVictories = 0;
    int NumberOfLosses = 0;
    RECORD_TYPE

    bool IsInitialTutorialDone() const { return IsStepDone(PrologueTutorialStep::FinishTutorial); }
    bool IsStepDone(PrologueTutorialStep step) const { return CurrentPrologueStep >= static_cast<int>(step); }
    void MarkAllStepsAsDone() { CurrentPrologueStep = static_cast<int>(PrologueTutorialStep::FinishTutorial); }
};

struct TutorialData : Record
{
    std::string StartingHero;
    RECORD_TYPE
};

// A speech dialog that is shown when the screen StateId opens. An empty StateId means any screen.
struct ScheduledSpeechData : Record
{
    std::string SpeechDialogId;
    std::string StateId;
    RECORD_TYPE
};

}
