#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct OnboardingDocument : Record
{
    int PrologueStage = 0;
    List<std::string> DoneOnboardingSteps;
    int CurrentPrologueStep = 0;
    std::string CurrentOnboardingStep;
    int UnlockedArmySize = 0;
    bool HasSeenUnlockedPvp = false;
    int PrologueStageAttempt = 0;
    int NumberOfVictories = 0;
    int NumberOfLosses = 0;
    RECORD_TYPE
};

struct TutorialDocument : Record
{
    std::string StartingHero;

    // Used until version 2.0.0. The upgrade of older saved games still reads this member.
    int64_t DoneTutorialSteps = 0;
    RECORD_TYPE
};

struct ScheduledSpeechDocument : Record
{
    std::string SpeechDialogId;
    std::string StateId;
    RECORD_TYPE
};

}
