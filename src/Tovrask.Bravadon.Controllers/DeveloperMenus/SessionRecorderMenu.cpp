#include "Host/Text/RichText.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuFactory.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/LastingState.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxStateController.h"
#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.SessionRecorder/BravadonSessionListener.h"
#include "Tovrask.Bravadon.SessionRecorder/SessionPlayerComponent.h"
#include "Tovrask.Bravadon.SessionRecorder/SessionRecorderComponent.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/DeveloperMenuButtonComponent.h"
#include "Tovrask.DeveloperTools/QuietMode/QuietModeSettings.h"

namespace Tovrask::Bravadon::Controllers
{

using DeveloperTools::QuietModeSettings;
using SessionRecorder::BravadonSessionListener;
using SessionRecorder::SessionPlayerComponent;
using SessionRecorder::SessionRecorderComponent;

namespace
{

float replaySpeed = 1;

// The current recording and replay. They continue while screens change, and end with the game.
struct RunningSessions
{
    ~RunningSessions()
    {
        RecordedSession::Stop = nullptr;
        QuietModeSettings::RestorePreviousValue();
    }

    std::shared_ptr<SessionRecorderComponent> recorder; // Null: nothing is recorded.
    std::shared_ptr<SessionPlayerComponent> player;     // Null: nothing has been played yet.
};

// Recorded taps hit the developer's button only if it is in its original place.
void ResetDbgButtonPosition()
{
    if (auto* const button = Views::DeveloperMenuButtonComponent::Instance())
        button->ResetToOriginalPosition();
}

Task<> ShowSessionResult(Context* context, ScreenStack::ScreenMachine* machine, std::string diff)
{
    while (!machine->PendingTransitions().empty()) // During a transition, the message box could not open.
        co_await NextFrame();

    MessageBoxStateArgs args{
        .LocalizedMessage = diff.empty() ? "Passed with success!" : Host::EscapeRichText(diff),
        .MainButtonData = Data::MessageButtonData{.TextKey = "Thanks!"}, // An unknown key is shown unchanged.
        .TransparentBackground = true,
    };
    // The type is only used as the name of the message box in the log. No existing type fits exactly.
    Need(machine->CurrentState())
        .PushState(
            std::make_shared<MessageBoxStateController>(std::move(args), *context, MessageBoxType::CriticalError));
}

}

// Records what a developer does, and replays it with the same player. Both times, the game must send the same analytics
// events.
class SessionRecorderMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        return Join(
            {
                Text("IsRecording", Running().recorder ? "True" : "False"),
                Button("StartSessionRecord", [this] { StartSessionRecord(); }),
                Button("StopSessionRecord", [this] { StopSessionRecord(Context()); }),
            },
            Join(EntryButtons(
                     SessionRecorderComponent::GetAllSessionId(), [this](const std::string& id) { PlaySession(id); }),
                {Slider("ReplaySpeed", replaySpeed, 0.5f, 2.0f, [](float speed) { replaySpeed = speed; })}));
    }

private:
    RunningSessions& Running() const { return LastingState<RunningSessions>(Context()); }

    // The recording begins after the game has restarted. It starts with the player that is saved at that moment.
    void StartSessionRecord() const
    {
        StopSessionRecord(Context());
        Application().Players.SavePlayer(Player());
        Require(Application().Players.GetLiteral(), "No player is saved yet."); // A temporary player is never saved.

        const auto recorder = std::make_shared<SessionRecorderComponent>();
        Running().recorder = recorder;
        recorder->AddCustomRecorder(std::make_shared<BravadonSessionListener>());
        QuietModeSettings::TemporarilyEnable();
        // The developer's button calls this function.
        RecordedSession::Stop = [&context = Context()] { TryStopSessionRecord(context); };
        LoadStartupState(
            [&context = Context(), waiting = std::weak_ptr(recorder)]
            {
                if (const auto current = waiting.lock()) // Null if the recording was already stopped.
                    current->StartRecording(context.Application.Players.GetLiteral().value());
            });
    }

    static void StopSessionRecord(Controllers::Context& context)
    {
        ResetDbgButtonPosition(); // The next recording or replay may tap the button, so it must be in its usual place.
        RecordedSession::Stop = nullptr;
        const auto recorder = std::exchange(LastingState<RunningSessions>(context).recorder, nullptr);
        if (!recorder)
            return;

        QuietModeSettings::RestorePreviousValue();
        recorder->Stop();
    }

    // Shows errors, because the developer's button does not show them.
    static void TryStopSessionRecord(Controllers::Context& context)
    {
        try
        {
            StopSessionRecord(context);
        }
        catch (...)
        {
            ShowError(context, std::current_exception());
        }
    }

    // Reads all files before it replaces the player. So the current player is not lost if a file is damaged.
    void PlaySession(const std::string& sessionId) const
    {
        StopSessionRecord(Context());
        const auto session = SessionRecorderComponent::LoadSessionData(sessionId);
        const auto listener = std::make_shared<BravadonSessionListener>();
        listener->Expect(sessionId);
        const auto recorded = Logic::LoadRecordedPlayer(SessionRecorderComponent::LoadSessionUserData(sessionId),
            Application(), Context().ManagerFactory, Context().NativeFactory);
        Context().User.SetCurrentPlayer(recorded);

        const std::shared_ptr<SessionPlayerComponent> replay = CreateReplay(listener);
        QuietModeSettings::TemporarilyEnable();
        LoadStartupState(
            [session, waiting = std::weak_ptr(replay)]
            {
                if (const auto current = waiting.lock()) // Null if another session was started in the meantime.
                    current->Play(session, replaySpeed);
            });
    }

    // Creates a replay that shows its result at the end. Also stops the earlier replay.
    std::shared_ptr<SessionPlayerComponent> CreateReplay(const std::shared_ptr<BravadonSessionListener>& listener) const
    {
        const auto replay = std::make_shared<SessionPlayerComponent>();
        if (const auto earlier = std::exchange(Running().player, replay))
            earlier->Stop();
        replay->AddSessionListener(listener);
        replay->OnStop.Add(
            [&context = Context(), &machine = ScreenMachine(), listener]
            {
                QuietModeSettings::RestorePreviousValue();
                Spawn(ShowSessionResult(&context, &machine, listener->GetDiff()));
            });
        return replay;
    }

    // Restarts the game without ending the program.
    void LoadStartupState(std::function<void()> onLoaded) const
    {
        const auto startup = std::make_shared<StartupStateController>(Context());
        startup->OnDestroyed.Add([onLoaded] { onLoaded(); }); // The startup screen closes when the game has loaded.
        PresentState(startup);
    }
};

DEVELOPER_MENU(SessionRecorderMenu)

}
