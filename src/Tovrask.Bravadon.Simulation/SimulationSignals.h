#pragma once

#include "Tovrask.Bravadon.Simulation/Forward.h"
#include "Tovrask.Bravadon.Simulation/Signal.h"

namespace Tovrask::Bravadon::Simulation
{

// What battle systems and the host answer at once, inside the call that raises it. Handlers run in the order in which
// they were added: those of the main group, of the pre-battle group, then of the battle group.
class SimulationSignals
{
public:
    Signal<SimulationState> OnSimulationStateChanged;
    Signal<> OnPreStartBattleTriggered;
    Signal<ChampionComponent&> OnChampionFirstAttack; // On its current enemy.
    Signal<ChampionComponent&> OnChampionAttack;
    Signal<TeamComponent&> OnHalfOfTeamDied;
    Signal<ChampionComponent&> OnChampionDied; // Not for minions.
    Signal<ChampionComponent&> OnMinionDied;
    Signal<const Damage&> OnChampionReceivedDamage;
    Signal<ChampionComponent&> OnChampionCreated;
    Signal<ChampionComponent&> OnUnsummonedChampion;
    Signal<ChampionJumpEventComponent&> OnJump;

    // The host calls it once, before the battle starts.
    void DispatchPreBattleStartTriggeredSignal();
};

}
