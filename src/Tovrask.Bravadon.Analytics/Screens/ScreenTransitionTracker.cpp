#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.ApplicationEvents/IApplicationEventsListener.h"
#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTracker.h"
#include "Tovrask.Bravadon.Analytics/Stopwatch.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

// Reports which screens the player sees, and for how long. If the app goes to the background, the current screen is
// saved with the player, because the app may never come back.
class ScreenTransitionTracker
    : public AnalyticsTracker,
      public ScreenStack::IScreenMachineTransitionDelegate,
      public ApplicationEvents::IApplicationEventsListener
{
public:
    explicit ScreenTransitionTracker(AnalyticsContext& analytics)
        : AnalyticsTracker(analytics), transitions(analytics.ScreenMachine.TransitionDelegates.Subscribe(this))
    {
        Context().Application.EventsDispatcher.AddListener(this);
        // The time on the start-up screen counts from the start of the program. If a screen of the last run is reported
        // first, the time counts from this report.
        if (TryPostPausedScreen())
            RestartMeasurement();
    }

    ~ScreenTransitionTracker() override { Context().Application.EventsDispatcher.RemoveListener(this); }

private:
    void OnTransitionInStarted(const ScreenStack::ScreenMachineTransition& transition) override
    {
        Analytics().Try(std::source_location::current(),
            [&]
            {
                // The start-up screen became visible before this tracker existed, so its name is not stored yet.
                if (!visibleScreen && transition.FromState())
                    visibleScreen = GetClassName(*transition.FromState());
                std::string newScreen = GetClassName(Need(transition.ToState()));
                const TimeSpan loadTime = transition.LoadTime().value_or(TimeSpan::Zero());
                PostIfActive("screen", "screen-enter",
                    {.elapsedMilliseconds = static_cast<int64_t>(SecondsOnScreen() * 1000),
                        .p1 = visibleScreen,
                        .p2 = newScreen,
                        .p3 = FramesOnScreen(),
                        .p4 = static_cast<int64_t>(loadTime.TotalMilliseconds())});
                RestartMeasurement();
                visibleScreen = std::move(newScreen);
            });
    }

    void OnApplicationPause() override
    {
        Analytics().Try(std::source_location::current(),
            [this]
            {
                const ScreenStack::IStateBase* const screen = Analytics().ScreenMachine.CurrentState();
                const auto last = New<Data::ScreenStateData>();
                last->Id = screen ? GetClassName(*screen) : "";
                last->Time = static_cast<float>(SecondsOnScreen());
                last->FrameCount = static_cast<int>(FramesOnScreen());
                Context().User.CurrentPlayer()->LastScreenStateData = last;
                // The player was already saved when the app lost the focus, but without this data.
                Context().Application.Players.TrySavePlayer(Player());
            });
    }

    // Reports the time on the screen before the pause. The next change of screens reports this time again, as a part of
    // the whole time on the screen.
    void OnApplicationResume() override
    {
        Analytics().Try(std::source_location::current(), [this] { TryPostPausedScreen(); });
    }

    // Reports the screen that was open when the app was paused, in this run or in the last one.
    bool TryPostPausedScreen() const
    {
        // The data is removed, so that it is reported only once.
        const Ref<Data::ScreenStateData> last =
            std::exchange(Context().User.CurrentPlayer()->LastScreenStateData, nullptr);
        if (!last)
            return false;

        PostIfActive("screen", "screen-enter",
            {.elapsedMilliseconds = static_cast<int64_t>(static_cast<double>(last->Time) * 1000),
                .p1 = last->Id,
                // The backend expects the start-up screen here, even if the app only returns from a pause.
                .p2 = "StartupStateController",
                .p3 = last->FrameCount});
        return true;
    }

    void RestartMeasurement()
    {
        enterSeconds = RunningSeconds();
        enterFrame = CurrentFrame();
    }

    double SecondsOnScreen() const { return RunningSeconds() - enterSeconds; }
    int64_t FramesOnScreen() const { return CurrentFrame() - enterFrame; }
    static int64_t CurrentFrame() { return Host::Platform::Current().frames.Current().number; }

    const Subscription transitions;
    // The last screen that became visible. This is not always the screen that closes, because a screen may close before
    // it becomes visible.
    std::optional<std::string> visibleScreen;
    double enterSeconds = 0; // 0 is the start of the program
    int64_t enterFrame = 0;
};

}

std::unique_ptr<AnalyticsTracker> NewScreenTransitionTracker(AnalyticsContext& analytics)
{
    return std::make_unique<ScreenTransitionTracker>(analytics);
}

}
