#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Analytics
{

// Watches one screen, from just before it is created until it is gone. The screen's own step has always been done when
// an After... is called: AfterCreated finds the model and the views, and so does AfterDestroy.
class AnyScreenTracker : public AnalyticsTracker
{
public:
    // For a screen that was there before its tracker.
    void Follow(ScreenStack::IStateBase& createdState);

protected:
    AnyScreenTracker(AnalyticsContext& analytics, ScreenStack::IStateBase& state);

    virtual void AfterCreated() {}
    virtual void AfterBroughtToFront() {}
    virtual void AfterSentToBack() {}
    virtual void AfterDestroy() {}
};

// The base of each screen's tracker: see SettingsScreenTracker. What it observes ends with it, so that nothing needs to
// be undone in AfterDestroy.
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

// "HomeStateController": what the backend calls a screen.
std::string GetClassName(const ScreenStack::IStateBase& state);

}
