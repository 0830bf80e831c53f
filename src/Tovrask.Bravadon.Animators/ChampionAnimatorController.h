#pragma once

#include "Host.Qt/Animation/Animator.h"

namespace Tovrask::Bravadon::Animators
{

// Plays a champion's animations. The parameter "Walking" switches between the states "Standing" and "Walking":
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
