#include "Tovrask.Bravadon.Analytics/Onboarding/TutorialFlowTracker.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Analytics/Statistics/TournamentsPlayedAnalyticData.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogActorViewConfig.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxStateController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/IntroCinematicStateController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/SpeechDialogStateController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/SynergyTutorialStateController.h"
#include "Tovrask.Bravadon.Controllers/Profile/SetPlayerNameStateController.h"
#include "Tovrask.Bravadon.Data/Onboarding/DialogViewData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

// Reports which line the player has read, its speaker, and how long the line was visible. Restarts the stopwatch for
// the next line.
void AddDialogEvent(std::string lineId, std::string speaker, Stopwatch& stopwatch, bool isImmediate)
{
    Post("dialog", "click",
        {.elapsedMilliseconds = RunningMilliseconds(),
            .p1 = std::move(lineId),
            .p2 = std::move(speaker),
            .p3 = stopwatch.Milliseconds(),
            .immediate = isImmediate});
    stopwatch.Restart();
}

class IntroCinematicTracker : public ScreenTracker<Controllers::IntroCinematicStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        stepStopwatch.Restart();
        Observe(StateController().OnPassCinematicStep, [this](int step)
            { AddDialogEvent(Format("intro_{0}", step + 1), "story", stepStopwatch, /*isImmediate=*/true); });
    }

    Stopwatch stepStopwatch;
};

class DialogScreenTracker : public ScreenTracker<Controllers::SpeechDialogStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        dialogStopwatch.Restart();
        Observe(StateController().OnPassDialog,
            [this](const Data::DialogViewData& line)
            {
                const Config::SpeechDialogActorViewConfig* const actor = line.Actor.ActorViewConfig;
                AddDialogEvent(line.DialogId, actor ? actor->actorNameKey : "", dialogStopwatch, /*isImmediate=*/false);
            });
    }

    Stopwatch dialogStopwatch;
};

class SynergyTutorialScreenTracker : public ScreenTracker<Controllers::SynergyTutorialStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        pageStopwatch.Restart();
        AddPageEvent(0); // 0 means that the tutorial was opened. The pages are numbered from 1.
        Observe(UiView().OnOpenSlide,
            [this](int from, int to)
            {
                AddPageEvent(from + 1);
                pageStopwatch.Restart();
                currentPage = to;
            });
    }

    void AfterDestroy() override { AddPageEvent(currentPage + 1); }

    void AddPageEvent(int stepNumber) const
    {
        Need(Analytics().TutorialFlow).AddSynergyTutorialEvent(stepNumber, pageStopwatch.TotalMilliseconds());
    }

    Stopwatch pageStopwatch;
    int currentPage = 0;
};

class MessageBoxScreenTracker : public ScreenTracker<Controllers::MessageBoxStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        if (StateController().Type != Controllers::MessageBoxType::NewRecruit)
            return;

        // This message appears when the army has become larger by one champion.
        const int armySize = Logic::GetUnlockedArmySize(Player(), Context().Application);
        Post("army-size", "unlock",
            {.elapsedMilliseconds = RunningMilliseconds(),
                .p3 = armySize - 1,
                .p4 = armySize,
                .data = TournamentsPlayedAnalyticData::GetData(Context()),
                .immediate = true});
    }
};

class SetPlayerNameScreenTracker : public ScreenTracker<Controllers::SetPlayerNameStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnPlayerNameChange, &SetPlayerNameScreenTracker::HandleNameChange);
        Observe(StateController().OnPlayerFlagChange,
            [](const std::string& previous, const std::string& flag)
            {
                constexpr const char* NoFlag = "NF";
                if (previous != flag)
                    Post("flag-profile", "change", {.p1 = flag, .p2 = previous.empty() ? NoFlag : previous});
            });
    }

    void HandleNameChange(const std::string& previous, const std::string& name)
    {
        // In the tutorial, the backend expects this event even if the name stays the same.
        if (!Context().Application.OnboardingContext.WasFirstPvpDone())
            Post("name", "change", {.p1 = name, .p5 = "tutorial"});
        else if (previous != name)
            Post("name", "change", {.p1 = name, .p2 = previous});
    }
};

}

void AddOnboardingTrackers(ScreenTrackerTable& table)
{
    table.Add<IntroCinematicTracker>();
    table.Add<DialogScreenTracker>();
    table.Add<SynergyTutorialScreenTracker>();
    table.Add<MessageBoxScreenTracker>();
    table.Add<SetPlayerNameScreenTracker>();
}

}
