#include "Tovrask.Bravadon.Logic/Onboarding/TutorialProgress.h"

#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"

namespace Tovrask::Bravadon::Logic
{

using Step = Data::PrologueTutorialStep;

bool TutorialProgress::TryAddStep(Step step)
{
    if (IsDone(Step::FinishTutorial) || step != NextStep())
        return false;

    MoveTo(step);
    return true;
}

bool TutorialProgress::TryAddStep(std::string_view namePrefix)
{
    const EnumValue* next = GetEnumTable(Step()).Find(static_cast<int64_t>(NextStep()));
    return next && next->text.starts_with(namePrefix) && TryAddStep(NextStep());
}

void TutorialProgress::AddDialogStep() { TryAddStep("dialog-"); }

void TutorialProgress::AddStartRoundStep()
{
    const std::optional<Step> step = TryGetStepOfStage("round-start-");
    if (step && !TryAddStep(*step))
        Announce(*step); // Each start of a round is reported, even if the player repeats the round.
}

void TutorialProgress::AddRoundResultStep(bool hasWon)
{
    if (const std::optional<Step> step = TryGetStepOfStage(hasWon ? "round-end-win-" : "round-end-lose-"))
        MoveTo(*step);
}

void TutorialProgress::FinishPrologue()
{
    if (!IsDone(Step::FinishProlog))
        MoveTo(Step::FinishProlog);
}

void TutorialProgress::FinishTutorial()
{
    if (!IsDone(Step::FinishTutorial))
        MoveTo(Step::FinishTutorial);
}

void TutorialProgress::MoveTo(Step step)
{
    Announce(step);
    userContext.CurrentPlayer()->Onboarding->CurrentPrologueStep = static_cast<int>(step);
}

void TutorialProgress::Announce(Step step)
{
    Guard([&] { OnStep.Raise(step); });
}

// Returns nullopt after the prologue. Also returns nullopt for a defeat in the first stage, because there is no step
// for it.
std::optional<Step> TutorialProgress::TryGetStepOfStage(std::string_view namePrefix) const
{
    if (IsDone(Step::FinishProlog))
        return {};

    const int stageNumber = userContext.CurrentPlayer()->Onboarding->PrologueStage + 1;
    return ValueFromText<Step>(std::string(namePrefix) + std::to_string(stageNumber));
}

bool TutorialProgress::IsDone(Step step) const { return userContext.CurrentPlayer()->Onboarding->IsStepDone(step); }

Step TutorialProgress::NextStep() const
{
    return static_cast<Step>(userContext.CurrentPlayer()->Onboarding->CurrentPrologueStep + 1);
}

}
