#include "Tovrask.ScreenStack/ScreenMachine.h"

#include "Base/Format.h"
#include "Base/FrameTime.h"
#include "Host/Input/Input.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"
#include "Tovrask.ScreenStack/ScreenStackLogger.h"

#include <algorithm>
#include <chrono>

namespace Tovrask::ScreenStack
{

using Logger = ScreenStackLogger;
using TransitionDelegate = IScreenMachineTransitionDelegate;

namespace
{

// If a frame has less time left than this, a new screen is created and drawn in the next frame.
constexpr std::chrono::milliseconds TimeToShow(6);

template<class Delegate>
void Notify(const Listeners<Delegate>& delegates, void (Delegate::*notification)(const ScreenMachineTransition&),
    const std::shared_ptr<ScreenMachineTransition>& transition)
{
    Guard([&] { delegates.CallAll([&](Delegate& delegate) { (delegate.*notification)(*transition); }); });
}

std::string StatusOf(const ScreenMachine::Transitions& transitions)
{
    std::string status;
    for (const auto& transition : transitions)
        status += (status.empty() ? "" : ",") + transition->GetStatus();

    return status;
}

}

ScreenMachine::ScreenMachine(const ScreenMachineSettings& settings) : transitionHandler(settings.TransitionHandler)
{
    if (Host::Input* input = settings.InputSystem)
    {
        touchLock.push_back(TouchLocker.OnLock.Subscribe([input] { input->LockTouch(true); }));
        touchLock.push_back(TouchLocker.OnUnlock.Subscribe([input] { input->LockTouch(false); }));
    }
    for (IStateStackDelegate* delegate : settings.Delegates)
        StackDelegates.Add(delegate);
}

ScreenMachine::~ScreenMachine()
{
    EndTasks();
    for (const auto& state : stateStack.States())
        state->EndTasks(); // Ends the tasks while the state's members still exist.
}

// ---- Requests ----

void ScreenMachine::PresentState(std::shared_ptr<IStateBase> state)
{
    if (!state)
        throw ArgumentNullException("state");

    Run(
        [=, this]
        {
            Logger::Log("Present state: {0}", state->Id());
            // Reads a copy, because Cancel changes the list.
            for (const Transition& transition : Transitions(pendingTransitions))
                Cancel(transition);

            ChangeState(StackOperation::PopAllAndPush, state);
        });
}

void ScreenMachine::PushState(IStateBase& existingState, std::shared_ptr<IStateBase> stateToPush)
{
    if (!stateToPush)
        throw ArgumentNullException("stateToPush");
    if (stateToPush.get() == &existingState)
        throw InvalidOperationException("Unable to push state on top of itself");

    // existingState may close before this step runs. The stack keeps closed screens until all queued steps have run.
    Run(
        [=, this, &existingState]
        {
            if (!CanPush(existingState, *stateToPush))
                return;

            stateToPush->lifecycleState = LifecycleState::Pushed;
            ChangeState(StackOperation::Push, stateToPush);
        });
}

// Returns false if the request must be ignored. Throws if the request is a mistake.
bool ScreenMachine::CanPush(const IStateBase& existingState, const IStateBase& stateToPush) const
{
    if (stateToPush.lifecycleState == LifecycleState::Pushed || IsInTransitionOut())
        return false; // Of two quick taps, only the first counts.
    if (existingState.lifecycleState == LifecycleState::Popped)
        throw InvalidOperationException("Unable to push new state on top of state which was already popped");
    if (!RootState())
        throw InvalidOperationException("Unable to push new state on top of state which is not on the stack");
    if (&existingState == CurrentState())
        return true;

    Logger::Log("Unable to push new state [{0}] on top of the state [{1}] which isn't the top most state "
                "in the stack. Current stack:{2}",
        stateToPush.Id(), existingState.Id(), stateStack.GetDescription());
    return false;
}

void ScreenMachine::ReplaceState(IStateBase& existingState, std::shared_ptr<IStateBase> stateToPush)
{
    if (!stateToPush)
        throw ArgumentNullException("stateToPush");

    // existingState may close before this step runs. The stack keeps closed screens until all queued steps have run.
    Run(
        [=, this, &existingState]
        {
            if (!CanReplace(existingState, *stateToPush))
                return;

            stateToPush->lifecycleState = LifecycleState::Pushed;
            ChangeState(StackOperation::Replace, stateToPush);
        });
}

// Returns false if the request must be ignored. Throws if the request is a mistake.
bool ScreenMachine::CanReplace(const IStateBase& existingState, const IStateBase& stateToPush) const
{
    if (!RootState())
        throw InvalidOperationException(
            Format("Cannot replace current state with state {0} since root state is not presented yet.",
                NameOf(typeid(stateToPush))));
    if (&existingState == RootState())
        throw InvalidOperationException(Format("Cannot replace root state with state {0}. Replace should be "
                                               "used only for replacing non-root state on the top of the stack.",
            NameOf(typeid(stateToPush))));
    if (&stateToPush == &existingState)
        throw InvalidOperationException("Unable to replace state with itself");
    if (stateToPush.lifecycleState == LifecycleState::Pushed || IsInTransitionOut())
        return false; // Of two quick taps, only the first counts.
    if (existingState.lifecycleState == LifecycleState::Popped)
        throw InvalidOperationException("Unable to push new state on top of state which was already popped");
    if (&existingState != CurrentState())
        throw InvalidOperationException("Unable to push new state on top of the state which isn't the top most "
                                        "state in the stack. Current stack: " +
                                        stateStack.GetDescription());
    return true;
}

void ScreenMachine::PopState(IStateBase& stateToPop)
{
    // stateToPop may close before this step runs. The stack keeps closed screens until all queued steps have run.
    Run(
        [this, &stateToPop]
        {
            if (!CanPop(stateToPop))
                return;

            const auto& stateBelow = stateStack.States()[stateStack.States().size() - 2];
            ChangeState(StackOperation::Pop, stateBelow);
        });
}

// Returns false if the request must be ignored. Throws if the request is a mistake.
bool ScreenMachine::CanPop(const IStateBase& stateToPop) const
{
    const auto willCloseAllStates = [](const Transition& transition)
    { return transition->operation == StackOperation::PopAllAndPush && !transition->isStackChanged; };
    if (stateToPop.lifecycleState == LifecycleState::Popped ||
        std::ranges::any_of(pendingTransitions, willCloseAllStates))
        return false; // The screen is closing already.
    if (!RootState())
        throw InvalidOperationException("Unable to pop state since no state is presented on the stack.");
    if (&stateToPop != CurrentState())
        return false; // Only the topmost screen can be closed.
    if (&stateToPop == RootState())
        throw InvalidOperationException("Unable to pop root state. You can only pop the pushed states. "
                                        "Current stack: " +
                                        stateStack.GetDescription());
    return true;
}

void ScreenMachine::PopToRoot()
{
    Run(
        [this]
        {
            if (!RootState())
                throw InvalidOperationException("Unable to pop to root state since no state is presented on the stack");
            if (CurrentState() == RootState())
                return;
            if (IsInTransitionOut())
                return Logger::Log("Unable to pop to root during another transition");

            Logger::Log("Pop to root, number of states: {0}", stateStack.States().size());
            ChangeState(StackOperation::PopToRoot, stateStack.States().front());
        });
}

// Runs the step, or queues it if another step is running. Only a step that runs at once can throw to its caller.
void ScreenMachine::Run(std::function<void()> step)
{
    if (isBusy)
        return steps.push_back(std::move(step));

    isBusy = true;
    FirstError errorOfStep; // thrown at the end, so that the queued steps run in any case
    errorOfStep.Try(step);
    while (const auto queuedStep = TakeNextStep())
        Guard(queuedStep);
    isBusy = false;
    errorOfStep.Rethrow();
}

// After each step, Run also runs the waiting actions. So an empty step is sufficient.
void ScreenMachine::RunWaitingActions()
{
    Run([] {});
}

// The WhenInFront actions of the front screen run only when no step is queued and no transition is pending. So all
// screens that were requested earlier are opened first.
std::function<void()> ScreenMachine::TakeNextStep()
{
    const bool isAtRest = steps.empty() && pendingTransitions.empty() && CurrentState();
    auto& queue = isAtRest ? CurrentState()->waiting : steps;
    if (queue.empty())
        return {};

    std::function<void()> next = std::move(queue.front());
    queue.pop_front();
    return next;
}

// ---- The life of a transition ----

void ScreenMachine::ChangeState(StackOperation operation, std::shared_ptr<IStateBase> toState)
{
    const auto fromState = stateStack.States().empty() ? nullptr : stateStack.States().back();
    const auto transition = std::make_shared<ScreenMachineTransition>(operation, fromState, toState);
    if (IsInTransitionOut())
        throw InvalidOperationException(Format("Unable to start transition: {0}, already pending transitions: {1}",
            transition->Description(), StatusOf(pendingTransitions)));

    if (operation == StackOperation::Pop)
        fromState->lifecycleState = LifecycleState::Popped; // From now on, PopState ignores this screen.
    StartTransitionOut(transition);
}

// The new screen loads while the exit animation of the current screen plays.
void ScreenMachine::StartTransitionOut(const Transition& transition)
{
    Logger::Log("Play transition out animation started: {0}", transition->Description());
    transition->out = ScreenMachineTransition::Phase::Playing;
    pendingTransitions.push_back(transition);
    CancelTransitionsToLeavingStates();

    if (const std::shared_ptr<IStateBase> fromState = transition->fromState) // null for the first screen
        fromState->Run("OnStartTransitionOut", &IStateBase::OnTransitionOutStarted, fromState->OnTransitionOutStart);
    if (transition->BringsNewState())
        StartLoading(transition);
    transition->hasStarted = true; // Load checks this to find out whether the loading ended at once.
    Notify(TransitionDelegates, &TransitionDelegate::OnTransitionOutStarted, transition);
    PlayAnimation(transition, &IScreenMachineTransitionHandler::PlayTransitionOut, &ScreenMachine::EndTransitionOut);
}

void ScreenMachine::StartLoading(const Transition& transition)
{
    transition->toState->machine = this;
    transition->isLoading = true;
    transition->loadLock = TouchLocker.Lock();
    Notify(LoadDelegates, &IScreenMachineLoadDelegate::OnLoadingStarted, transition);
    Spawn(Load(transition));
}

Task<> ScreenMachine::Load(Transition transition)
{
    using Clock = std::chrono::steady_clock;
    const Clock::time_point start = Clock::now();
    bool endedAtOnce = false;
    std::exception_ptr error;
    try
    {
        Logger::Log("Start loading state: {0}", transition->toState->Id());
        co_await transition->toState->LoadAsync();
        // If LoadAsync ended without waiting, StartTransitionOut is still running. The new screen then appears at once.
        // Otherwise, the new screen is created in a frame that has enough time left.
        endedAtOnce = !transition->hasStarted;
        if (!endedAtOnce)
            co_await FrameWithTimeFor(TimeToShow);
    }
    catch (...)
    {
        error = std::current_exception();
    }
    if (transition->isCanceled)
        co_return; // PresentState has opened another screen in the meantime.

    transition->loadTime = TimeSpan::FromSeconds(std::chrono::duration<double>(Clock::now() - start).count());
    if (error)
        GiveUp(transition, error);
    else if (endedAtOnce)
        EndLoading(transition); // StartTransitionOut is part of a step, so this call needs no step of its own.
    else
        Run([=, this] { EndLoading(transition); });
}

void ScreenMachine::EndLoading(const Transition& transition)
{
    if (transition->isCanceled)
        return;

    Logger::Log("Successfully loaded the state: {0}", transition->toState->Id());
    transition->isLoading = false;
    transition->loadLock.Unlock();
    TryChangeStack(transition);
    Notify(LoadDelegates, &IScreenMachineLoadDelegate::OnLoadingEnded, transition);
}

void ScreenMachine::EndTransitionOut(const Transition& transition)
{
    if (transition->isCanceled || !transition->IsPlayingTransitionOut())
        return;

    Logger::Log("Play transition out animation completed: {0}", transition->Description());
    transition->out = ScreenMachineTransition::Phase::Over;
    transition->animationLock.Unlock();
    Notify(TransitionDelegates, &TransitionDelegate::OnTransitionOutCompleted, transition);
    TryChangeStack(transition);
}

// Called after the exit animation and after loading. The later of the two calls changes the stack.
void ScreenMachine::TryChangeStack(const Transition& transition)
{
    if (transition->isLoading || transition->IsPlayingTransitionOut())
        return;

    if (transition->BringsNewState() && !TryInstantiateViews(transition))
        return;

    transition->isStackChanged = true;
    ChangeStack(transition->operation, transition->toState);
    CancelTransitionsToLeavingStates();
    if (transition->BringsNewState() && !CurrentState()->isCreated)
        Guard([&] { OnStateFailed.Raise(*CurrentState()); });
    // The entry animation is queued, so that requests which the screens have made during this step run first.
    Run([=, this] { PlayTransitionIn(transition); });
}

// If the views cannot be created, this function returns false, and the current screen stays open.
bool ScreenMachine::TryInstantiateViews(const Transition& transition)
{
    IStateBase& newState = *transition->toState;
    Logger::Log("InstantiateViews: {0}", newState.Id());
    try
    {
        newState.InstantiateViews();
        return true;
    }
    catch (...)
    {
        const std::exception_ptr error = std::current_exception();
        Guard([&] { newState.DestroyViews(); }); // Some views may exist already.
        GiveUp(transition, error);
        return false;
    }
}

void ScreenMachine::ChangeStack(StackOperation operation, const std::shared_ptr<IStateBase>& toState)
{
    switch (operation)
    {
    case StackOperation::Push:
        return stateStack.PushState(toState);
    case StackOperation::Replace:
        return stateStack.ReplaceState(toState);
    case StackOperation::PopAllAndPush:
        return stateStack.PopAllAndPushState(toState);
    case StackOperation::Pop:
        return stateStack.PopState();
    case StackOperation::PopToRoot:
        return stateStack.PopToRoot();
    }
}

void ScreenMachine::PlayTransitionIn(const Transition& transition)
{
    if (transition->isCanceled)
        return Logger::Log(
            "Skip play transition in on transition: {0}, reason: transition was canceled", transition->Description());
    if (IsLeaving(*transition->toState))
        return Cancel(transition); // A request that ran before this step closes the screen again.

    Logger::Log("End transition {0} started", transition->Description());
    transition->in = ScreenMachineTransition::Phase::Playing;
    Notify(TransitionDelegates, &TransitionDelegate::OnTransitionInStarted, transition);
    PlayAnimation(transition, &IScreenMachineTransitionHandler::PlayTransitionIn, &ScreenMachine::EndTransitionIn);
}

void ScreenMachine::EndTransitionIn(const Transition& transition)
{
    if (transition->isCanceled || !transition->IsPlayingTransitionIn())
        return;

    IStateBase& state = *transition->toState;
    transition->in = ScreenMachineTransition::Phase::Over;
    transition->animationLock.Unlock();
    state.Run("OnCompleteTransitionIn", &IStateBase::OnTransitionInCompleted, state.OnTransitionInComplete);
    Notify(TransitionDelegates, &TransitionDelegate::OnTransitionInCompleted, transition);
    Logger::Log("End transition {0} completed", transition->Description());
    std::erase(pendingTransitions, transition);
    // The transition must not keep closed screens in memory.
    transition->fromState.reset();
    transition->toState.reset();
}

void ScreenMachine::Cancel(const Transition& transition)
{
    Logger::Log("Cancel transition: {0}", transition->Description());
    const bool wasLoading = std::exchange(transition->isLoading, false);
    transition->isCanceled = true;
    transition->loadLock.Unlock();
    transition->animationLock.Unlock();
    std::erase(pendingTransitions, transition);

    if (!transition->isStackChanged)
    {
        if (transition->BringsNewState())
            Guard([&] { transition->toState->Unload(); });
        if (transition->operation == StackOperation::Pop)
            transition->fromState->lifecycleState = LifecycleState::Pushed; // lets a later PopState close the screen
    }
    if (wasLoading)
        Notify(LoadDelegates, &IScreenMachineLoadDelegate::OnLoadingCanceled, transition);
    if (transitionHandler)
        Guard([&] { transitionHandler->Cancel(*transition); });
    Notify(TransitionDelegates, &TransitionDelegate::OnTransitionCanceled, transition);

    // Releases the state later, because one of its functions may still be running.
    MainLoop::Post([state = std::move(transition->toState)] {});
    transition->fromState.reset();
}

// Called if the next screen cannot be shown. The exit animation may have hidden the current screen, so its entry
// animation plays again.
void ScreenMachine::GiveUp(const Transition& transition, const std::exception_ptr& error)
{
    Report(error);
    transition->error = error;
    Spawn(ReturnToCurrentState(transition));
}

Task<> ScreenMachine::ReturnToCurrentState(Transition failed)
{
    // Without this wait, the game would hang if the current screen opened the failed screen again and again.
    co_await NextFrame();
    Run(
        [=, this]
        {
            if (failed->isCanceled)
                return;

            const auto failedState = failed->toState;
            Cancel(failed);
            if (!RootState())
                return;

            // The stack has not changed, so only the entry animation of the current screen is left. The screen appears
            // as if the failed screen had been opened and closed again.
            const auto transition =
                std::make_shared<ScreenMachineTransition>(StackOperation::Pop, failedState, stateStack.States().back());
            transition->out = ScreenMachineTransition::Phase::Over;
            transition->isStackChanged = true;
            transition->isReturn = true;
            pendingTransitions.push_back(transition);
            PlayTransitionIn(transition);
        });
}

bool ScreenMachine::IsInTransitionOut() const
{
    return std::ranges::any_of(pendingTransitions, [](const auto& transition) { return !transition->isStackChanged; });
}

bool ScreenMachine::IsLeaving(const IStateBase& state) const
{
    const auto removesState = [&](const auto& transition)
    {
        return transition->FromState() == &state && !transition->isStackChanged &&
               transition->operation != StackOperation::Push;
    };
    return !stateStack.Contains(&state) || std::ranges::any_of(pendingTransitions, removesState);
}

// A screen can be closed while its entry animation is still playing.
void ScreenMachine::CancelTransitionsToLeavingStates()
{
    // Reads a copy, because Cancel changes the list.
    for (const Transition& transition : Transitions(pendingTransitions))
    {
        if (transition->IsPlayingTransitionIn() && IsLeaving(*transition->toState))
            Cancel(transition);
    }
}

// Plays an animation with the given function of the handler. After the animation, runs `nextStep`.
void ScreenMachine::PlayAnimation(const Transition& transition, Play play, Step nextStep)
{
    // The handler may keep this function longer than the transition exists.
    const auto onCompleted = [this, nextStep, weak = std::weak_ptr(transition)]
    {
        if (const Transition running = weak.lock())
            Run([=, this] { (this->*nextStep)(running); });
    };
    if (!transitionHandler)
        return onCompleted(); // Screens change without animations.

    try
    {
        const float duration = (transitionHandler->*play)(*transition, onCompleted);
        if (duration > 0)
            transition->animationLock = TouchLocker.Lock();
    }
    catch (...)
    {
        Report(std::current_exception());
        onCompleted(); // The transition continues without the animation.
    }
}

}
