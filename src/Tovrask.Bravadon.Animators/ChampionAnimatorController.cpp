#include "Tovrask.Bravadon.Animators/ChampionAnimatorController.h"

namespace Tovrask::Bravadon::Animators
{

namespace
{

constexpr const char* WalkingName = "Walking"; // the name of both the parameter and the state
constexpr const char* StandingName = "Standing";

}

bool ChampionAnimatorController::Walking() const { return Parameter(WalkingName); }

void ChampionAnimatorController::SetWalking(bool isWalking) { SetParameter(WalkingName, isWalking); }

void ChampionAnimatorController::PlayStandingState() { Play(StandingName); }

void ChampionAnimatorController::PlayWalkingState() { Play(WalkingName); }

}
