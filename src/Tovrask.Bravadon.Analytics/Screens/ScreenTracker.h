#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Analytics
{

// Watches one screen, from just before it is created until it is destroyed. Each After... function is called when the
// screen's own function, such as OnCreate, has ended. The model and the views exist in AfterCreated, and still in
// AfterDestroy.
class AnyScreenTracker : public AnalyticsTracker
{
public:
    // Call this if the screen was created before its tracker.
    void ObserveCreatedState(ScreenStack::IStateBase& state);

protected:
    AnyScreenTracker(AnalyticsContext& analytics, ScreenStack::IStateBase& state);

    virtual void AfterCreated() {}
    virtual void AfterBroughtToFront() {}
    virtual void AfterSentToBack() {}
    virtual void AfterDestroy() {}
};

// The base of all screen trackers. SettingsScreenTracker is a good example. All subscriptions end with the tracker, so
// AfterDestroy does not need to undo anything.
template<class TController>
class ScreenTracker : public AnyScreenTracker
{
public:
    using Controller = TController;

    ScreenTracker(AnalyticsContext& analytics, TController& controller)
        : AnyScreenTracker(analytics, controller), controller(controller)
    {
    }

protected:
    TController& StateController() const { return controller; }
    auto& UiView() const { return controller.UiView(); }

private:
    TController& controller;
};

// Returns the backend's name for a screen, such as "HomeStateController".
std::string GetClassName(const ScreenStack::IStateBase& state);

}
