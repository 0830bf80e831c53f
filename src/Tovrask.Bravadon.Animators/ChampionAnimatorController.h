#pragma once

#include "Host.Qt/Animation/Animator.h"

namespace Tovrask::Bravadon::Animators
{

// Moves a champion. Its states are named "Standing" and "Walking"; the parameter "Walking" leads from one to the other:
//   AnimatorStates {
//       transitions: [
//           AnimatorTransition { to: "Walking"; parameter: "Walking" },
//           AnimatorTransition { to: "Standing"; parameter: "Walking"; value: false }]
//       AnimatorState { name: "Standing"; ... }
class ChampionAnimatorController : public Host::Animator
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Animator::Animator;

    bool Walking() const;
    void SetWalking(bool isWalking);

    void PlayStandingState();
    void PlayWalkingState();
};

}
