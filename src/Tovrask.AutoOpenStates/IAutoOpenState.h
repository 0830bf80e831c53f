#pragma once

#include <memory>
#include <string>
#include <vector>

namespace Tovrask::ScreenStack
{
class IStateBase;
}

namespace Tovrask::AutoOpenStates
{

using ScreenStack::IStateBase;

enum class AutoOpenTrigger
{
    BeforeTransition, // while the screen enters
    AfterTransition,  // when the screen has entered
    NoTransition,     // when AutoOpenStatesSolver::Solve is called for the screen
};

// Something that a screen opens by itself: a reward, a tutorial step, an offer.
class IAutoOpenState
{
public:
    virtual ~IAutoOpenState() = default;

    virtual std::string StateId() const = 0; // the id of the screen that this entry opens
    virtual AutoOpenTrigger Trigger() const { return AutoOpenTrigger::AfterTransition; }
    virtual bool ShouldShow(IStateBase* fromState, IStateBase& toState) = 0; // fromState may be null.
    virtual void Show() = 0;
};

// A screen that opens things by itself, the most important first.
class IStateSchedule
{
public:
    using Entries = std::vector<std::shared_ptr<IAutoOpenState>>;

    virtual ~IStateSchedule() = default;

    virtual const Entries& Schedule() const = 0;
};

// A screen that is notified when nothing more opens by itself.
class IStateIdle
{
public:
    virtual ~IStateIdle() = default;

    bool IsIdle = false;
    virtual void OnPassAllAutoOpenStates() = 0;
};

}
