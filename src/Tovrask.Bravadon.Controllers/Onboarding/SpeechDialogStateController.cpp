#include "Tovrask.Bravadon.Controllers/Onboarding/SpeechDialogStateController.h"

#include "Host/Platform.h"
#include "Host/Text/RichText.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float FirstCooldownSeconds = 1.5f;
constexpr float CooldownSeconds = 1;

}

SpeechDialogStateController::SpeechDialogStateController(Controllers::Context& context, SpeechDialogStateArgs args)
    : StateController(context, StateName, ScreenType::Transparent), stateArgs(std::move(args))
{
}

void SpeechDialogStateController::OnCreate()
{
    StateController::OnCreate();
    std::vector<FormatArgument> placeholderValues;
    for (const std::string& value : stateArgs.DynamicParams)
        placeholderValues.emplace_back(Host::EscapeRichText(value)); // The player's name may contain markup.
    const auto* entry = Context().Application.Catalogs.SpeechDialogCatalog->GetEntry(stateArgs.DialogId);
    model.emplace(Need(entry), AssetFactory(), placeholderValues);

    if (stateArgs.PartToRead) // The dialog must not cover this part of the screen below.
        UiView().StandAbove(*stateArgs.PartToRead);
    Listen(UiView().ContinueClicked(), &SpeechDialogStateController::OnClickContinue);
    Context().Application.OnboardingContext.Progress.AddDialogStep();
    ShowDialog(FirstCooldownSeconds);
}

void SpeechDialogStateController::OnDestroy()
{
    StateController::OnDestroy();
    touchLock.Unlock();
    pause.End();
}

void SpeechDialogStateController::ShowDialog(float cooldownSeconds)
{
    const Data::DialogViewData& dialog = model->GetCurrentDialog();
    if (dialog.ShouldPause) // This is the same for all lines, so the pause lasts until the dialog ends.
        pause = Host::Platform::Current().frames.Scale().Override(0);

    UiView().SetTapToContinueVisibility(false);
    UiView().SetContent(dialog.Text, dialog.Actor);

    touchLock = Machine().TouchLocker.Lock(); // A tap must not close the line before the player can read it.
    const auto cooldown = StateTimerFactory().After(cooldownSeconds, TimerBehaviourOnBackground::Tick,
        [this]
        {
            UiView().SetTapToContinueVisibility(true);
            touchLock.Unlock();
        });
    cooldown->UnscaledDeltaTime = true; // The cooldown also ends while the game is paused.
    if (stateArgs.OnShowDialog)
        stateArgs.OnShowDialog();
}

void SpeechDialogStateController::OnClickContinue()
{
    if (!model->HasDialogToShow())
        return; // The last line was already confirmed, and the screen is closing.

    OnPassDialog.Raise(model->GetCurrentDialog());
    if (stateArgs.OnContinue)
        stateArgs.OnContinue();

    model->AdvanceToNextDialog();
    if (!model->HasDialogToShow())
    {
        pause.End(); // The game already continues while the dialog closes.
        UiView().SetTapToContinueVisibility(false);
        return PopState();
    }
    if (model->DidActorChange())
        UiView().PlayActorChanged(model->GetPreviousActor(), model->GetNewActor());
    else
        UiView().PlaySpeechChanged();
    ShowDialog(CooldownSeconds);
}

State NewSpeechDialogState(Context& context, SpeechDialogStateArgs args)
{
    return std::make_shared<SpeechDialogStateController>(context, std::move(args));
}

}
