#include "Tovrask.Bravadon.Controllers/Onboarding/SpeechDialogAutoOpen.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Controllers
{

bool SpeechDialogAutoOpen::ShouldShow(ScreenStack::IStateBase*, ScreenStack::IStateBase& toState)
{
    dialogToShow = FindDialog(toState); // Show opens this dialog.
    return dialogToShow.has_value();
}

// Returns the index of the first dialog in the player's queue that may open on the given screen now.
std::optional<size_t> SpeechDialogAutoOpen::FindDialog(const ScreenStack::IStateBase& onScreen) const
{
    const auto& queue = context.User.CurrentPlayer()->SpeechDialogQueue;
    for (size_t i = 0; i < queue.size(); ++i)
    {
        const Data::ScheduledSpeechData& speech = *queue[i];
        const auto* entry = context.Application.Catalogs.SpeechDialogCatalog->GetEntry(speech.SpeechDialogId);
        if (!entry) // The dialog belongs to another version of the game.
            continue;

        const bool hasWantedPriority = !args.UsePriorityQueue || *args.UsePriorityQueue == entry->usePriorityQueue;
        const bool isForThisScreen = speech.StateId.empty() || speech.StateId == onScreen.Id();
        if (hasWantedPriority && isForThisScreen)
            return i;
    }
    return std::nullopt;
}

void SpeechDialogAutoOpen::Show()
{
    const size_t index = dialogToShow.value(); // Show is called only if ShouldShow has found a dialog.
    auto& queue = context.User.CurrentPlayer()->SpeechDialogQueue;
    const Ref<Data::ScheduledSpeechData> speech = queue[index];
    queue.RemoveAt(index);

    SpeechDialogStateArgs speechArgs{
        .DialogId = speech->SpeechDialogId,
        .OnShowDialog = args.OnShowDialog,
        .OnContinue = args.OnContinueDialog,
        .PartToRead = args.PartToRead,
    };
    const State dialog = NewSpeechDialogState(context, std::move(speechArgs));
    if (args.OnCompleteDialog)
        closeSubscription = dialog->OnDestroyed.Subscribe([this] { args.OnCompleteDialog(); });
    screen.PushState(dialog);
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewSpeechDialogAutoOpen(
    Context& context, ScreenStack::IStateBase& screen, SpeechDialogAutoOpenArgs args)
{
    return std::make_shared<SpeechDialogAutoOpen>(context, screen, std::move(args));
}

}
