#pragma once

#include "Base/Event.h"

#include <string>
#include <vector>

namespace Host
{
class Animator;
}

namespace Tovrask::Bravadon::Animators
{

// Is notified when an animator changes or repeats its state.
class IAnimatorStateEventListener
{
public:
    virtual ~IAnimatorStateEventListener() = default;

    virtual void OnEnter(const std::string& state) = 0;
    // called at the start of each pass of a repeating state, including the first pass
    virtual void OnLoop(const std::string& state) = 0;
    virtual void OnExit(const std::string& state) = 0;
};

class IAnimatorStateEventDispatcher
{
public:
    virtual ~IAnimatorStateEventDispatcher() = default;

    // A listener that is added twice is called twice.
    virtual void AddListener(IAnimatorStateEventListener* listener) = 0;
    virtual void RemoveListener(IAnimatorStateEventListener* listener) = 0;
};

// Listeners may be added and removed while they are called.
class AnimatorStateEventDispatcher : public IAnimatorStateEventDispatcher
{
public:
    explicit AnimatorStateEventDispatcher(Host::Animator& animator);

    void AddListener(IAnimatorStateEventListener* listener) override;
    void RemoveListener(IAnimatorStateEventListener* listener) override;

private:
    Event<std::string> entered;
    Event<std::string> looped;
    Event<std::string> left;
};

}
