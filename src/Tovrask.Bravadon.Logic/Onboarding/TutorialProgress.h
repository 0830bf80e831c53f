#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Onboarding/PrologueTutorialStep.h"

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The player's way through the prologue and the first tournament, in the steps that are saved. The screens tell what
// happens; the rules of a beginner end with FinishProlog and FinishTutorial. Afterwards nothing here has an effect.
class TutorialProgress
{
public:
    explicit TutorialProgress(const UserContext& userContext) : userContext(userContext) {}

    // Before the player has the step, and also when one is only repeated. A listener's error stops nothing.
    Event<Data::PrologueTutorialStep> OnStep;

    // These only take the very next step: one that was missed stays missed until the next battle has ended.
    bool TryAddStep(Data::PrologueTutorialStep step);
    bool TryAddStep(std::string_view namePrefix); // "stage-show"
    void AddDialogStep();
    void AddStartRoundStep();

    void AddRoundResultStep(bool hasWon); // Also back, after another defeat.
    void FinishPrologue();
    void FinishTutorial();

private:
    void MoveTo(Data::PrologueTutorialStep step);
    void Announce(Data::PrologueTutorialStep step);
    std::optional<Data::PrologueTutorialStep> TryGetStepOfStage(std::string_view namePrefix) const;
    bool IsDone(Data::PrologueTutorialStep step) const;
    Data::PrologueTutorialStep NextStep() const;

    const UserContext& userContext;
};

}
