#pragma once

#include "Base/Event.h"
#include "Base/Task.h"
#include "Host/Scene/ISceneObject.h"

#include <deque>
#include <functional>
#include <memory>
#include <string>

namespace Host
{
class ICanvas;
}

namespace Tovrask::ScreenStack
{

class ScreenMachine;

enum class ScreenType
{
    Opaque,      // covers everything below it
    Transparent, // a popup or an overlay
};

enum class LifecycleState
{
    Alive,
    Pushed, // accepted by PushState or ReplaceState
    Popped, // closing after PopState
};

class IStateView
{
public:
    virtual ~IStateView() = default;

    virtual Host::ISceneObject& Transform() = 0;
    void SetVisible(bool visible) { Transform().SetActive(visible); }
};

class IStateUiView : public IStateView
{
public:
    virtual Host::ICanvas& Canvas() = 0;
    virtual bool HasOverlayBackground() const { return false; } // true if a popup dims what is below it
};

class IStateWorldView : public IStateView
{
};

// A screen or popup of the screen machine. A new object is created in a shared_ptr every time the screen is opened.
//
// The screen machine calls these functions in this order:
//   When the screen opens: LoadAsync, InstantiateViews, OnCreate, OnBringToFront, OnTransitionInCompleted
//   When another screen covers it: OnTransitionOutStarted, OnSendToBack
//   When it is on top again: OnBringToFront, OnTransitionInCompleted
//   When it closes: OnTransitionOutStarted and OnSendToBack if it is on top, then OnDestroy, Unload, DestroyViews
class IStateBase : public TaskOwner
{
public:
    using StateEvent = Event<IStateBase&>;

    virtual ~IStateBase();

    const std::string& Id() const { return id; }
    ScreenType GetScreenType() const { return screenType; }
    LifecycleState GetLifecycleState() const { return lifecycleState; }

    virtual IStateUiView* BaseUiView() const = 0; // null while the view does not exist
    virtual IStateWorldView* BaseWorldView() const = 0;

    // Requests to the screen machine. It refuses them while the next screen loads or the exit animation plays.
    void PushState(std::shared_ptr<IStateBase> state); // opens a screen on top of this one
    void PopState();
    void ReplaceState(std::shared_ptr<IStateBase> state); // closes this screen and opens another one

    bool IsInFront() const; // true if this screen is on top and no change to another screen is running

    // Runs the action as soon as this screen is in front and no transition is running. That may be at once, or after
    // the screens above it have closed. Use this to open another screen after waiting for something: the screen machine
    // refuses requests from a covered screen.
    void WhenInFront(std::function<void()> action);
    void PushWhenInFront(std::shared_ptr<IStateBase> state);

    StateEvent OnCreated;
    StateEvent OnDestroyed;
    StateEvent OnSentToBack;
    StateEvent OnBroughtToFront;
    StateEvent OnTransitionOutStart;
    StateEvent OnTransitionInComplete;

protected:
    IStateBase(std::string id, ScreenType screenType);

    ScreenMachine& Machine() const; // throws if the state does not belong to a screen machine yet

    virtual Task<> LoadAsync() = 0; // loads what the views need
    virtual void Unload() = 0;
    virtual void InstantiateViews() = 0;
    virtual void DestroyViews() = 0;
    virtual void OnCreate() {}
    virtual void OnDestroy() {}
    virtual void OnBringToFront() {}
    virtual void OnSendToBack() {}
    virtual void OnTransitionOutStarted() {}
    virtual void OnTransitionInCompleted() {}

private:
    friend class ScreenMachine;
    friend class StateStack;

    using Hook = void (IStateBase::*)();
    void Run(std::string_view name, Hook hook, const StateEvent& event); // raises the event even if the hook threw
    bool TryRun(std::string_view name, Hook hook);                       // false if the hook threw

    const std::string id;
    const ScreenType screenType;
    LifecycleState lifecycleState = LifecycleState::Alive;
    bool isCreated = false;                    // true after OnCreate has succeeded
    std::deque<std::function<void()>> waiting; // actions that run when the screen is in front
    ScreenMachine* machine = nullptr;
};

}
