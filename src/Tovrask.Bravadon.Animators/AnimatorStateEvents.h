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
    virtual void OnLoop(const std::string& state) = 0; // for each pass of a repeating state, including the first
    virtual void OnExit(const std::string& state) = 0;
};

class IAnimatorStateEventDispatcher
{
public:
    virtual ~IAnimatorStateEventDispatcher() = default;

    virtual void AddListener(IAnimatorStateEventListener* listener) = 0; // If added twice, it is called twice.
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
