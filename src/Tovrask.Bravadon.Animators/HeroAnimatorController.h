#pragma once

#include "Host.Qt/Animation/Animator.h"
#include "Tovrask.Bravadon.Animators/AnimatorStateEvents.h"

namespace Tovrask::Bravadon::Animators
{

// Plays a hero's animations. The trigger "Idle" leads back to the state "Idle".
class HeroAnimatorController : public Host::Animator
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Animator::Animator;

    IAnimatorStateEventDispatcher& AnimatorStateEvents() { return animatorStateEvents; }

    void SetIdleTrigger();
    void ResetIdleTrigger();
    void PlayIdleState();

private:
    AnimatorStateEventDispatcher animatorStateEvents{*this};
};

}
