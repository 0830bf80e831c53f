#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"

#include "Tovrask.Plinthor/PopUpLogic/PopUpManager.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::AutoOpenStates
{

void AutoOpenStatesSolver::Solve(IStateBase& currentState)
{
    Solve(nullptr, currentState, AutoOpenTrigger::NoTransition);
}

void AutoOpenStatesSolver::OnTransitionOutStarted(const ScreenMachineTransition& transition)
{
    IStateBase* const state = transition.FromState();
    if (!state)
        return;

    if (const auto idle = dynamic_cast<IStateIdle*>(state))
        idle->IsIdle = false;
    popUps.OnPopUpClosed(state->Id()); // This has no effect if the screen is not a pop-up.
}

void AutoOpenStatesSolver::OnTransitionInStarted(const ScreenMachineTransition& transition)
{
    // If a screen could not be shown, the previous screen enters again. It must not open anything this time. Otherwise,
    // it would try to open the same screen forever.
    if (!transition.IsReturn())
        Solve(transition.FromState(), Need(transition.ToState()), AutoOpenTrigger::BeforeTransition);
}

void AutoOpenStatesSolver::OnTransitionInCompleted(const ScreenMachineTransition& transition)
{
    IStateBase& state = Need(transition.ToState());
    // EndEntering runs last. Until then, Solve opens nothing if the screen has already opened something while it
    // entered.
    const Finally end([&] { EndEntering(transition); });
    Guard([&] { popUps.OnPopUpOpend(state.Id()); }); // An error must not keep the screen from becoming idle.
    if (transition.IsReturn())
        OnPassAllStateTriggers(state);
    else
        Solve(transition.FromState(), state, AutoOpenTrigger::AfterTransition);
}

void AutoOpenStatesSolver::OnTransitionCanceled(const ScreenMachineTransition& transition) { EndEntering(transition); }

void AutoOpenStatesSolver::EndEntering(const ScreenMachineTransition& transition)
{
    if (openedWhileEntering == transition.ToState())
        openedWhileEntering = nullptr;
}

void AutoOpenStatesSolver::Solve(IStateBase* fromState, IStateBase& toState, AutoOpenTrigger trigger)
{
    if (openedWhileEntering == &toState)
        return; // A screen opens at most one entry during its transition.
    if (!toState.IsInFront())
        return; // A covered screen is checked when it is on top again.

    const auto entry = FindEntry(fromState, toState);
    // The entry's trigger only matters during a transition between two screens.
    const bool isDue = entry && (!fromState || entry->Trigger() == trigger);
    const bool isEntering = trigger == AutoOpenTrigger::BeforeTransition;
    if (!isDue)
    {
        if (!isEntering) // A screen that is still entering is checked again afterwards.
            OnPassAllStateTriggers(toState);
        return;
    }
    if (isEntering)
        openedWhileEntering = &toState;
    entry->Show();
    OnNewStateTriggered.Raise();
}

std::shared_ptr<IAutoOpenState> AutoOpenStatesSolver::FindEntry(IStateBase* fromState, IStateBase& toState) const
{
    const auto screen = dynamic_cast<IStateSchedule*>(&toState);
    if (!screen)
        return nullptr;

    const std::string from = fromState ? fromState->Id() : std::string();
    for (const auto& entry : screen->Schedule())
    {
        if (entry->ShouldShow(fromState, toState) && popUps.CanShow(entry->StateId(), from, toState.Id()))
            return entry;
    }
    return nullptr;
}

void AutoOpenStatesSolver::OnPassAllStateTriggers(IStateBase& state)
{
    if (const auto idle = dynamic_cast<IStateIdle*>(&state))
    {
        idle->IsIdle = true;
        idle->OnPassAllAutoOpenStates();
    }
    OnPassAllTriggers.Raise();
}

}
