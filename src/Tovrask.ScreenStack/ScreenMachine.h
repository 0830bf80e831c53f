#pragma once

#include "Base/Listeners.h"
#include "Base/Task.h"
#include "Tovrask.ScreenStack/Locker.h"
#include "Tovrask.ScreenStack/StateStack.h"

#include <deque>
#include <functional>
#include <memory>
#include <vector>

namespace Host
{
class Input;
}

namespace Tovrask::ScreenStack
{

class IScreenMachineLoadDelegate;
class IScreenMachineTransitionDelegate;
class IScreenMachineTransitionHandler;
class ScreenMachineTransition;
enum class StackOperation;

struct ScreenMachineSettings
{
    Host::Input* InputSystem = nullptr; // Touches are locked while a screen loads or is animated.
    IScreenMachineTransitionHandler* TransitionHandler = nullptr; // null: screens change without animations
    std::vector<IStateStackDelegate*> Delegates;
};

// Shows all open screens as a stack, with the newest on top.
//
// The screen machine handles one request after the other. Requests that screens or observers make in the meantime wait
// for their turn. During a transition, most requests are refused. Errors of screens and observers are reported and
// never stop the screen machine, so that no error leaves the player stuck on a screen.
class ScreenMachine : public TaskOwner
{
public:
    using Transitions = std::vector<std::shared_ptr<ScreenMachineTransition>>;

    explicit ScreenMachine(const ScreenMachineSettings& settings = {});
    ~ScreenMachine();

    void PresentState(std::shared_ptr<IStateBase> state); // Cancels transitions and replaces all screens with this one.
    void PopToRoot();

    const StateStack& Stack() const { return stateStack; }
    IStateBase* RootState() const { return stateStack.RootState(); }
    IStateBase* CurrentState() const { return stateStack.CurrentState(); }

    const Transitions& PendingTransitions() const { return pendingTransitions; }
    bool IsInTransitionOut() const; // true while a transition has started but not changed the stack yet

    Listeners<IStateStackDelegate> StackDelegates;
    Listeners<IScreenMachineTransitionDelegate> TransitionDelegates;
    Listeners<IScreenMachineLoadDelegate> LoadDelegates;
    Event<IStateBase&> OnStateFailed; // raised if OnCreate threw; the screen is on the stack, but was never drawn
    Locker TouchLocker;

private:
    friend class IStateBase;
    using Transition = std::shared_ptr<ScreenMachineTransition>;

    void PushState(IStateBase& existingState, std::shared_ptr<IStateBase> stateToPush);
    void ReplaceState(IStateBase& existingState, std::shared_ptr<IStateBase> stateToPush);
    void PopState(IStateBase& stateToPop);
    bool CanPush(const IStateBase& existingState, const IStateBase& stateToPush) const;
    bool CanReplace(const IStateBase& existingState, const IStateBase& stateToPush) const;
    bool CanPop(const IStateBase& stateToPop) const;

    void Run(std::function<void()> step);
    void RunWaitingActions();             // the WhenInFront actions of the screen in front
    std::function<void()> TakeNextStep(); // Empty if there is no next step.

    // The steps of a transition.
    void ChangeState(StackOperation operation, std::shared_ptr<IStateBase> toState);
    void StartTransitionOut(const Transition& transition);
    void StartLoading(const Transition& transition);
    Task<> Load(Transition transition);
    void EndLoading(const Transition& transition);
    void EndTransitionOut(const Transition& transition);
    void TryChangeStack(const Transition& transition);
    bool TryInstantiateViews(const Transition& transition);
    void ChangeStack(StackOperation operation, const std::shared_ptr<IStateBase>& toState);
    void PlayTransitionIn(const Transition& transition);
    void EndTransitionIn(const Transition& transition);

    void Cancel(const Transition& transition);
    void GiveUp(const Transition& transition, const std::exception_ptr& error);
    Task<> ReturnToCurrentState(Transition failed);
    bool IsLeaving(const IStateBase& state) const;
    void CancelTransitionsToLeavingStates();

    using Play = float (IScreenMachineTransitionHandler::*)(const ScreenMachineTransition&, std::function<void()>);
    using Step = void (ScreenMachine::*)(const Transition&);
    void PlayAnimation(const Transition& transition, Play play, Step nextStep);

    IScreenMachineTransitionHandler* const transitionHandler;
    Subscriptions touchLock;
    StateStack stateStack{StackDelegates};
    Transitions pendingTransitions;
    std::deque<std::function<void()>> steps; // waiting until the current step is done
    bool isBusy = false;
};

}
