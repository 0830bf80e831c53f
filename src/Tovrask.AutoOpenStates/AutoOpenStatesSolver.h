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

// Decides what a screen opens by itself: the first entry of its schedule that wants to and that the pacing of pop-ups
// allows. When that is not the entry's moment, nothing opens.
class AutoOpenStatesSolver : public ScreenStack::IScreenMachineTransitionDelegate
{
public:
    explicit AutoOpenStatesSolver(Plinthor::PopUpManager& popUps) : popUps(popUps) {}

    Event<> OnNewStateTriggered;
    Event<> OnPassAllTriggers; // Nothing was opened.

    void Solve(IStateBase& currentState); // A screen asks on its own account.

    void OnTransitionOutStarted(const ScreenMachineTransition& transition) override;
    void OnTransitionInStarted(const ScreenMachineTransition& transition) override;
    void OnTransitionInCompleted(const ScreenMachineTransition& transition) override;
    void OnTransitionCanceled(const ScreenMachineTransition& transition) override;

private:
    void Solve(IStateBase* fromState, IStateBase& toState, AutoOpenTrigger trigger);
    std::shared_ptr<IAutoOpenState> FindEntry(IStateBase* fromState, IStateBase& toState) const;
    void OnPassAllStateTriggers(IStateBase& state);

    Plinthor::PopUpManager& popUps;
    const IStateBase* openedWhileEntering = nullptr; // This screen still enters, and has opened something already.
};

}
