#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Onboarding/PrologueTutorialStep.h"

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The player's progress through the prologue and the first tournament, in saved steps. The screens report what happens.
// The special rules for beginners end with FinishProlog and FinishTutorial. After FinishTutorial, the functions of this
// class have no effect.
class TutorialProgress
{
public:
    explicit TutorialProgress(const UserContext& userContext) : userContext(userContext) {}

    // Raised before a step is stored. Each start of a round in the prologue also raises this event, even if no step is
    // stored then. If a listener throws, the step is still stored.
    Event<Data::PrologueTutorialStep> OnStep;

    // These functions accept only the step that comes next. If a step was missed, they accept nothing more until the
    // next battle has ended.
    bool TryAddStep(Data::PrologueTutorialStep step);
    bool TryAddStep(std::string_view namePrefix); // such as "stage-show"
    void AddDialogStep();
    void AddStartRoundStep();

    void AddRoundResultStep(bool hasWon); // another defeat in the same stage may lead back to an earlier step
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
