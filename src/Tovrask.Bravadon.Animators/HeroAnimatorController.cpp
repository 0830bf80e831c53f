#include "Tovrask.Bravadon.Animators/HeroAnimatorController.h"

namespace Tovrask::Bravadon::Animators
{

namespace
{

constexpr const char* IdleName = "Idle"; // the name of both the trigger and the state

}

void HeroAnimatorController::SetIdleTrigger() { SetTrigger(IdleName); }

void HeroAnimatorController::ResetIdleTrigger() { ResetTrigger(IdleName); }

void HeroAnimatorController::PlayIdleState() { Play(IdleName); }

}
