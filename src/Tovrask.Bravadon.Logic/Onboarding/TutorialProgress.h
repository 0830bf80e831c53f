#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Onboarding/PrologueTutorialStep.h"

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The player's progress through the prologue and the first tournament, in saved steps. The screens report what happens.
// The special rules for beginners end with FinishProlog and FinishTutorial. After that, nothing here has an effect.
class TutorialProgress
{
public:
    explicit TutorialProgress(const UserContext& userContext) : userContext(userContext) {}

    // Raised before the player gets the step, and also when a step is only repeated. If a listener throws, the player
    // gets the step all the same.
    Event<Data::PrologueTutorialStep> OnStep;

    // These functions accept only the step that comes next. If a step was missed, they accept nothing more until the
    // next battle has ended.
    bool TryAddStep(Data::PrologueTutorialStep step);
    bool TryAddStep(std::string_view namePrefix); // "stage-show"
    void AddDialogStep();
    void AddStartRoundStep();

    void AddRoundResultStep(bool hasWon); // after another defeat, this may go back to an earlier step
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
