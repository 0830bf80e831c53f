#pragma once

#include "Base/Time.h"
#include "Tovrask.ScreenStack/Locker.h"

#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace Tovrask::ScreenStack
{

class IStateBase;

enum class StackOperation
{
    Push,
    Replace,
    PopAllAndPush,
    Pop,
    PopToRoot,
};

// A change from one screen to another. While the new screen loads, the exit animation of the old screen plays. Then the
// stack changes, and the entry animation of the new screen plays.
class ScreenMachineTransition
{
public:
    ScreenMachineTransition(
        StackOperation operation, std::shared_ptr<IStateBase> fromState, std::shared_ptr<IStateBase> toState);

    // FromState is null for the first screen. When the transition has ended, FromState and ToState are null.
    IStateBase* FromState() const { return fromState.get(); }
    IStateBase* ToState() const { return toState.get(); }

    bool IsPlayingTransitionOut() const { return out == Phase::Playing; }
    bool IsPlayingTransitionIn() const { return in == Phase::Playing; }
    bool DidPlayTransitionOut() const { return out != Phase::Waiting; }
    bool DidPlayTransitionIn() const { return in != Phase::Waiting; }
    bool IsLoading() const { return isLoading; }
    bool IsCanceled() const { return isCanceled; }
    bool Completed() const { return in == Phase::Over; }

    // True if the next screen could not be shown, and this transition returns to the old screen.
    bool IsReturn() const { return isReturn; }

    const std::exception_ptr& Error() const { return error; } // why the next screen cannot be shown

    std::optional<TimeSpan> LoadTime() const { return loadTime; } // empty if nothing was loaded, as in a pop

    const std::string& Description() const { return description; } // "HomeStateController -> ShopStateController"
    std::string GetStatus() const;

private:
    friend class ScreenMachine;

    enum class Phase
    {
        Waiting,
        Playing,
        Over,
    };

    bool BringsNewState() const { return operation <= StackOperation::PopAllAndPush; }

    const StackOperation operation;
    std::shared_ptr<IStateBase> fromState;
    std::shared_ptr<IStateBase> toState;
    const std::string description;

    Phase out = Phase::Waiting;
    Phase in = Phase::Waiting;
    bool hasStarted = false; // false while StartTransitionOut starts to load the new screen
    bool isLoading = false;
    bool isStackChanged = false;
    bool isCanceled = false;
    bool isReturn = false;
    std::exception_ptr error;
    std::optional<TimeSpan> loadTime;
    LockHandle loadLock;
    LockHandle animationLock;
};

// Notified of each transition. The last notification is OnTransitionInCompleted or OnTransitionCanceled.
class IScreenMachineTransitionDelegate
{
public:
    virtual ~IScreenMachineTransitionDelegate() = default;

    virtual void OnTransitionOutStarted(const ScreenMachineTransition&) {}
    virtual void OnTransitionOutCompleted(const ScreenMachineTransition&) {}
    virtual void OnTransitionInStarted(const ScreenMachineTransition&) {}
    virtual void OnTransitionInCompleted(const ScreenMachineTransition&) {}
    virtual void OnTransitionCanceled(const ScreenMachineTransition&) {}
};

class IScreenMachineLoadDelegate
{
public:
    virtual ~IScreenMachineLoadDelegate() = default;

    virtual void OnLoadingStarted(const ScreenMachineTransition&) {}
    virtual void OnLoadingEnded(const ScreenMachineTransition&) {}
    virtual void OnLoadingCanceled(const ScreenMachineTransition&) {}
};

// Plays the animations of screens that leave and arrive.
class IScreenMachineTransitionHandler
{
public:
    virtual ~IScreenMachineTransitionHandler() = default;

    // Both functions play the animation, if there is one, and call onCompleted at its end. They return its duration in
    // seconds, or 0 if they have called onCompleted already.
    virtual float PlayTransitionOut(const ScreenMachineTransition& transition, std::function<void()> onCompleted) = 0;
    virtual float PlayTransitionIn(const ScreenMachineTransition& transition, std::function<void()> onCompleted) = 0;

    virtual void Cancel(const ScreenMachineTransition& transition) = 0;
};

}
