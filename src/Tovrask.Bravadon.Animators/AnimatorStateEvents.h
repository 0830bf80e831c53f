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

// Hears what an animator does.
class IAnimatorStateEventListener
{
public:
    virtual ~IAnimatorStateEventListener() = default;

    virtual void OnEnter(const std::string& state) = 0;
    virtual void OnLoop(const std::string& state) = 0; // with each pass of a state that repeats, also the first
    virtual void OnExit(const std::string& state) = 0;
};

class IAnimatorStateEventDispatcher
{
public:
    virtual ~IAnimatorStateEventDispatcher() = default;

    virtual void AddListener(IAnimatorStateEventListener* listener) = 0; // Twice added, it hears everything twice.
    virtual void RemoveListener(IAnimatorStateEventListener* listener) = 0;
};

// Listeners may come and go while they are called.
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
