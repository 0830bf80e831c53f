#include "Tovrask.Bravadon.Animators/AnimatorStateEvents.h"

#include "Host.Qt/Animation/Animator.h"

namespace Tovrask::Bravadon::Animators
{

AnimatorStateEventDispatcher::AnimatorStateEventDispatcher(Host::Animator& animator)
{
    animator.OnEntered.Add([this](const std::string& state) { entered.Raise(state); });
    animator.OnLooped.Add([this](const std::string& state) { looped.Raise(state); });
    animator.OnLeft.Add([this](const std::string& state) { left.Raise(state); });
}

void AnimatorStateEventDispatcher::AddListener(IAnimatorStateEventListener* listener)
{
    entered.Add(listener, &IAnimatorStateEventListener::OnEnter);
    looped.Add(listener, &IAnimatorStateEventListener::OnLoop);
    left.Add(listener, &IAnimatorStateEventListener::OnExit);
}

void AnimatorStateEventDispatcher::RemoveListener(IAnimatorStateEventListener* listener)
{
    entered.Remove(listener, &IAnimatorStateEventListener::OnEnter);
    looped.Remove(listener, &IAnimatorStateEventListener::OnLoop);
    left.Remove(listener, &IAnimatorStateEventListener::OnExit);
}

}
