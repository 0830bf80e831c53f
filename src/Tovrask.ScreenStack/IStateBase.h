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
    Pushed, // accepted as the next screen
    Popped, // on its way out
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
    virtual bool HasOverlayBackground() const { return false; } // of a popup: dims what is below it
};

class IStateWorldView : public IStateView
{
};

// A screen or popup, as the screen machine sees it. A new one is made every time it is shown, in a shared_ptr.
//
// The screen machine calls, in this order: LoadAsync, InstantiateViews, OnCreate, OnBringToFront,
// OnTransitionInCompleted; as others come and go above it, OnTransitionOutStarted and OnSendToBack, OnBringToFront and
// OnTransitionInCompleted; in the end, OnTransitionOutStarted and OnSendToBack when it is on top, then OnDestroy,
// Unload, DestroyViews.
class IStateBase : public TaskOwner
{
public:
    using StateEvent = Event<IStateBase&>;

    virtual ~IStateBase();

    const std::string& Id() const { return id; }
    ScreenType GetScreenType() const { return screenType; }
    LifecycleState GetLifecycleState() const { return lifecycleState; }

    virtual IStateUiView* BaseUiView() const = 0; // Null while there is none.
    virtual IStateWorldView* BaseWorldView() const = 0;

    // Requests to the screen machine, which refuses them while another screen is on its way.
    void PushState(std::shared_ptr<IStateBase> state); // on top of this one
    void PopState();
    void ReplaceState(std::shared_ptr<IStateBase> state); // this one by another

    bool IsInFront() const; // and no other screen is on its way

    // Acts as soon as this screen is in front and at rest, which may be at once, or after others above it have closed.
    // Whoever has waited for something opens the next screen so: from below, the screen machine refuses it.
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

    ScreenMachine& Machine() const; // Throws before the state was handed to one.

    virtual Task<> LoadAsync() = 0; // what the views need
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

    bool Run(std::string_view name, void (IStateBase::*step)(), const StateEvent& event); // False: the step failed.

    const std::string id;
    const ScreenType screenType;
    LifecycleState lifecycleState = LifecycleState::Alive;
    bool isHalfMade = false;                   // OnCreate has failed.
    std::deque<std::function<void()>> waiting; // until it is in front
    ScreenMachine* machine = nullptr;
};

}
