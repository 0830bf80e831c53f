#pragma once

#include "Base/Event.h"
#include "Tovrask.AutoOpenStates/IAutoOpenState.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::Plinthor
{
class PopUpManager;
}

namespace Tovrask::AutoOpenStates
{

using ScreenStack::ScreenMachineTransition;

// Decides what a screen opens by itself, such as a reward or an offer. It takes the first entry of the screen's
// schedule that should be shown and that the pop-up manager allows. During a transition between two screens, this entry
// opens only if its trigger fits the moment.
class AutoOpenStatesSolver : public ScreenStack::IScreenMachineTransitionDelegate
{
public:
    explicit AutoOpenStatesSolver(Plinthor::PopUpManager& popUps) : popUps(popUps) {}

    Event<> OnNewStateTriggered;
    Event<> OnPassAllTriggers; // Raised when nothing more opens by itself.

    void Solve(IStateBase& currentState); // Opens the next entry of a screen that is already open, if there is one.

    void OnTransitionOutStarted(const ScreenMachineTransition& transition) override;
    void OnTransitionInStarted(const ScreenMachineTransition& transition) override;
    void OnTransitionInCompleted(const ScreenMachineTransition& transition) override;
    void OnTransitionCanceled(const ScreenMachineTransition& transition) override;

private:
    void EndEntering(const ScreenMachineTransition& transition);
    void Solve(IStateBase* fromState, IStateBase& toState, AutoOpenTrigger trigger);
    std::shared_ptr<IAutoOpenState> FindEntry(IStateBase* fromState, IStateBase& toState) const;
    void OnPassAllStateTriggers(IStateBase& state);

    Plinthor::PopUpManager& popUps;
    const IStateBase* openedWhileEntering = nullptr; // a screen that is still entering but has already opened something
};

}
