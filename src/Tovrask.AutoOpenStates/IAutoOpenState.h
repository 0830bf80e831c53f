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
    AfterTransition,  // when it has entered
    NoTransition,     // when the screen asks
};

// Something that a screen opens by itself: a reward, a tutorial step, an offer.
class IAutoOpenState
{
public:
    virtual ~IAutoOpenState() = default;

    virtual std::string StateId() const = 0; // of the screen that it opens
    virtual AutoOpenTrigger Trigger() const { return AutoOpenTrigger::AfterTransition; }
    virtual bool ShouldShow(IStateBase* fromState, IStateBase& toState) = 0; // from: may be null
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

// A screen that wants to know when nothing opens by itself any more.
class IStateIdle
{
public:
    virtual ~IStateIdle() = default;

    bool IsIdle = false;
    virtual void OnPassAllAutoOpenStates() = 0;
};

}
