#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Stopwatch.h"
#include "Tovrask.Bravadon.Data/Onboarding/PrologueTutorialStep.h"

namespace Tovrask::Bravadon::Analytics
{

// Reports how a beginner gets through the prologue and the first tournament. The steps themselves are stored by
// Logic::TutorialProgress, which the screens call.
class TutorialFlowTracker : public AnalyticsTracker
{
public:
    explicit TutorialFlowTracker(AnalyticsContext& analytics);

    void AddSynergyTutorialEvent(int stepNumber, double elapsedTotalMilliseconds);

private:
    void AddStepEvent(Data::PrologueTutorialStep step);
    void SendFinishPrologueEvent();
    void SendFinishTournamentEvent();
    void AddTutorialSkipEvent();
    void AddTutorialSkipHoldStartEvent();

    const Stopwatch timer;
};

}
