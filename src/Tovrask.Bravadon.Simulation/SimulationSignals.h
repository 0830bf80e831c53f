#pragma once

#include "Tovrask.Bravadon.Simulation/Forward.h"
#include "Tovrask.Bravadon.Simulation/Signal.h"

namespace Tovrask::Bravadon::Simulation
{

// Signals that battle systems and the host handle immediately, inside the call that raises them. Handlers run in the
// order in which they were added. The main systems are initialized first, so they handle a signal before the battle
// systems.
class SimulationSignals
{
public:
    Signal<SimulationState> OnSimulationStateChanged;
    Signal<> OnPreStartBattleTriggered;
    Signal<ChampionComponent&> OnChampionFirstAttack; // the first attack on the current enemy
    Signal<ChampionComponent&> OnChampionAttack;
    Signal<TeamComponent&> OnHalfOfTeamDied;
    Signal<ChampionComponent&> OnChampionDied; // not raised for minions
    Signal<ChampionComponent&> OnMinionDied;
    Signal<const Damage&> OnChampionReceivedDamage;
    Signal<ChampionComponent&> OnChampionCreated;
    Signal<ChampionComponent&> OnUnsummonedChampion;
    Signal<ChampionJumpEventComponent&> OnJump;

    // Raises OnPreStartBattleTriggered. The host calls this once, before the battle starts.
    void DispatchPreBattleStartTriggeredSignal();
};

}
