#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <functional>
#include <memory>

namespace Tovrask::Bravadon::Controllers
{

class ArtifactPanelController;
class PlayerSynergyController;
class SimulationController;

// The board over which rewards are offered. All of it must outlive the screen.
struct BattleRewardStateArgs
{
    std::shared_ptr<Controllers::SimulationController> SimulationController;
    PlayerSynergyController* PlayerSynergies = nullptr;
    ArtifactPanelController* PlayerArtifacts = nullptr;
    std::function<void()> OnRewardClaimed;
};

State NewBattleRewardState(Context& context, BattleRewardStateArgs args);

}
