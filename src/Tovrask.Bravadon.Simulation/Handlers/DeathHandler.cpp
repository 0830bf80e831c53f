#include "Tovrask.Bravadon.Simulation/Handlers/DeathHandler.h"

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSignals.h"

namespace Tovrask::Bravadon::Simulation
{

// If a champion has lost all its health, some effects save it with the smallest possible health.
void DeathHandler::UpdateDeathStatusEffects(ChampionComponent& targetChampion)
{
    if (targetChampion.Health > Fix::Zero)
        return;

    const bool isSaved = targetChampion.Status.HasOneOf(StatusEffects::Undying | StatusEffects::Resurrect);
    targetChampion.Health = isSaved ? Fix::Epsilon : Fix::Zero;
}

void DeathHandler::UpdateChampionDeath(ChampionComponent& targetChampion)
{
    if (targetChampion.Replaced)
        return; // The replaced champion counts as dead, but its replacement lives on.

    UpdateDeathStatusEffects(targetChampion);
    if (!targetChampion.IsReadyToDie())
        return;

    targetChampion.Status.RemoveEffect(StatusEffects::Stun);
    targetChampion.Status.RemoveEffect(StatusEffects::Stasis);
    targetChampion.Kill();
    // The body gets the tile at its current position. During a jump, the champion's tile was the one where the jump
    // would have ended.
    targetChampion.Tile = &Need(board.GetNearestTile(targetChampion.Position()));
    if (targetChampion.IsMinion())
        signals.OnMinionDied.Raise(targetChampion);
    else
        signals.OnChampionDied.Raise(targetChampion);
    entityFactory.CreateChampionDieEvent(targetChampion);
}

}
