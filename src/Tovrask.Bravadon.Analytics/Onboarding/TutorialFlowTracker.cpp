#include "Tovrask.Bravadon.Analytics/Onboarding/TutorialFlowTracker.h"

#include "Tovrask.Bravadon.Analytics/Statistics/TournamentsPlayedAnalyticData.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialOverlayController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Native/TraceMetadata.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using Step = Data::PrologueTutorialStep;

struct PrologueCustomData : Record
{
    int NumberOfVictories = 0;
    int NumberOfLosses = 0;
    RECORD_TYPE
};

RECORD(PrologueCustomData, Record,
    FIELD(NumberOfVictories, "nbWins"),
    FIELD(NumberOfLosses, "nbLosses"))

struct FirstPvpCustomData : Record
{
    int NumberOfPrologueVictories = 0;
    int NumberOfPrologueLosses = 0;
    int NumberOfTournamentVictories = 0;
    int NumberOfTournamentLosses = 0;
    RECORD_TYPE
};

RECORD(FirstPvpCustomData, Record,
    FIELD(NumberOfPrologueVictories, "nbWins"),
    FIELD(NumberOfPrologueLosses, "nbLosses"),
    FIELD(NumberOfTournamentVictories, "nbRoundWins"),
    FIELD(NumberOfTournamentLosses, "nbRoundLosses"))

}

TutorialFlowTracker::TutorialFlowTracker(AnalyticsContext& analytics) : AnalyticsTracker(analytics)
{
    Observe(Context().Application.OnboardingContext.Progress.OnStep, &TutorialFlowTracker::AddStepEvent);
    // If the player has finished the tutorial before, there is no overlay.
    if (Controllers::TutorialOverlayController* const overlay = Context().TutorialOverlayController)
    {
        Observe(overlay->OnSkipTutorialEvent, &TutorialFlowTracker::AddTutorialSkipEvent);
        Observe(overlay->OnSkipTutorialHoldStartEvent(), &TutorialFlowTracker::AddTutorialSkipHoldStartEvent);
    }
}

void TutorialFlowTracker::AddSynergyTutorialEvent(int stepNumber, double elapsedTotalMilliseconds)
{
    Post("tutorial-info", "synergies",
        {.elapsedMilliseconds = timer.Milliseconds(),
            .p3 = stepNumber,
            .p4 = static_cast<int64_t>(elapsedTotalMilliseconds),
            .data = TournamentsPlayedAnalyticData::GetData(Context()),
            .immediate = true});
}

void TutorialFlowTracker::AddStepEvent(Step step)
{
    if (step == Step::FinishProlog)
        SendFinishPrologueEvent(); // The backend expects this event before the event of the step.

    Post("tutorial-info", "tutorial",
        {.elapsedMilliseconds = timer.Milliseconds(),
            .p1 = GetSerializedValue(step),
            .p2 = Player().TournamentTypeId(),
            .p3 = static_cast<int64_t>(step),
            .immediate = true});
    Native::TraceMetadata::ReportBreadcrumb(Format("Tutorial step: {0}", NameOfValue(step)));

    if (step == Step::FinishTournament)
        SendFinishTournamentEvent();
    if (step == Step::FinishTutorial)
        Context().NativeFactory.AppsFlyerPlugin.ReportEvent("af_tutorial_completion", {});
}

void TutorialFlowTracker::SendFinishPrologueEvent()
{
    const Data::OnboardingData& onboarding = *Player().Onboarding;
    PrologueCustomData data;
    data.NumberOfVictories = onboarding.NumberOfVictories;
    data.NumberOfLosses = onboarding.NumberOfLosses;
    const int64_t elapsed = timer.Milliseconds(); // The backend expects this time in two fields.
    Post("tutorial-info", "finish-prolog",
        {.elapsedMilliseconds = elapsed, .p4 = elapsed, .data = data, .immediate = true});
}

void TutorialFlowTracker::SendFinishTournamentEvent()
{
    const Data::TournamentData& tournament = *Player().CurrentTournament();
    const Data::BattleResults results = Logic::GetBattleResults(tournament);
    FirstPvpCustomData data;
    data.NumberOfPrologueVictories = Player().Onboarding->NumberOfVictories;
    data.NumberOfPrologueLosses = Player().Onboarding->NumberOfLosses;
    data.NumberOfTournamentVictories = results.NumberOfWins;
    data.NumberOfTournamentLosses = results.NumberOfLosses;
    const int64_t elapsed = timer.Milliseconds(); // The backend expects this time in two fields.
    Post("tutorial-info", "finished-tournament",
        {.elapsedMilliseconds = elapsed,
            .p3 = Logic::GetTournamentEndPlayerPlacement(tournament),
            .p4 = elapsed,
            .p5 = std::to_string(tournament.NumberOfCurrentRound),
            .data = data,
            .immediate = true});
}

void TutorialFlowTracker::AddTutorialSkipEvent()
{
    const Ref<Data::ArmyData> army = Player().Army;
    Post("tutorial-info", "skip",
        {.elapsedMilliseconds = timer.Milliseconds(),
            .p1 = GetSerializedValue(Step::FinishTutorial), // Skipping leads to this step.
            .p5 = army && army->Hero ? std::optional(army->Hero->Id) : std::nullopt,
            .immediate = true});
}

void TutorialFlowTracker::AddTutorialSkipHoldStartEvent()
{
    PostIfActive("skip-button", "click",
        {.elapsedMilliseconds = timer.Milliseconds(),
            .p1 = GetSerializedValue(Step::FinishTutorial), // Skipping would lead to this step.
            .immediate = true});
}

}
