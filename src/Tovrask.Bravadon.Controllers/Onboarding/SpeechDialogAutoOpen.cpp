#include "Tovrask.Bravadon.Controllers/Onboarding/SpeechDialogAutoOpen.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Controllers
{

// Also stores which dialog Show must open.
bool SpeechDialogAutoOpen::ShouldShow(ScreenStack::IStateBase*, ScreenStack::IStateBase& toState)
{
    const auto& queue = context.User.CurrentPlayer()->SpeechDialogQueue;
    for (size_t i = 0; i < queue.size(); ++i)
    {
        const Data::ScheduledSpeechData& speech = *queue[i];
        const auto* entry = context.Application.Catalogs.SpeechDialogCatalog->GetEntry(speech.SpeechDialogId);
        if (!entry) // The dialog belongs to another version of the game.
            continue;

        const bool isWanted = !args.UsePriorityQueue.has_value() || args.UsePriorityQueue == entry->usePriorityQueue;
        const bool isForScreen = speech.StateId.empty() || speech.StateId == toState.Id();
        if (isWanted && isForScreen)
        {
            dialogToShow = i;
            return true;
        }
    }
    return false;
}

void SpeechDialogAutoOpen::Show()
{
    auto& queue = context.User.CurrentPlayer()->SpeechDialogQueue;
    const Ref<Data::ScheduledSpeechData> speech = queue[dialogToShow];
    queue.RemoveAt(dialogToShow);

    const State dialog = NewSpeechDialogState(context, {.DialogId = speech->SpeechDialogId,
                                                           .OnShowDialog = args.OnShowDialog,
                                                           .OnContinue = args.OnContinueDialog,
                                                           .PartToRead = args.PartToRead});
    if (args.OnCompleteDialog)
        completion = dialog->OnDestroyed.Subscribe([this] { args.OnCompleteDialog(); });
    screen.PushState(dialog);
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewSpeechDialogAutoOpen(
    Context& context, ScreenStack::IStateBase& screen, SpeechDialogAutoOpenArgs args)
{
    return std::make_shared<SpeechDialogAutoOpen>(context, screen, std::move(args));
}

}
