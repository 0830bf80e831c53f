#pragma once

#include "Tovrask.Bravadon.Simulation/Forward.h"

// Helps modifiers that carry a champion to a tile in a straight line. The movement system changes the positions.
namespace Tovrask::Bravadon::Simulation::LerpMovementModifierHelper
{

// Starts the movement. If `lookAtTile` is given, the champion turns towards that tile on the way.
void SetupLerpMovement(ChampionComponent& champion, BoardTile& targetTile, Fix duration, const Entity& modifier,
    const BoardTile* lookAtTile = nullptr);
// Takes the champion off its path and reserves the tile. If another modifier carried the champion before, that modifier
// loses control.
void OverridePathfinding(ChampionComponent& champion, BoardTile& targetTile, const Entity& modifier);
// Returns true if another modifier carries the champion now.
bool IsCarriedByOther(const ChampionComponent& champion, const Entity& modifier);
// Must be called at every update of the modifier.
void UpdateLerpMovement(ChampionComponent& champion);
// Must be called when the modifier ends, even if it ends early. Releases the champion, unless another modifier carries
// it now. If this modifier carried a living champion, that champion is put on its target tile.
void DisableLerpMovement(ChampionComponent* champion, const Entity& modifier);
// Ends the movement at the champion's current position. Must be called before a teleport, because the movement would
// carry the champion back.
void StopLerpMovement(ChampionComponent& champion);
// Turns the champion's pathfinding on again and changes nothing else.
PathComponent& ResetPathfinding(ChampionComponent& champion);

}
