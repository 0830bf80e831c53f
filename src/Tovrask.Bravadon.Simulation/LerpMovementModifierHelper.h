#pragma once

#include "Tovrask.Bravadon.Simulation/Forward.h"

// For modifiers that carry a champion to a tile in a straight line. The movement system does the carrying.
namespace Tovrask::Bravadon::Simulation::LerpMovementModifierHelper
{

// The champion may turn from the way it goes to another tile.
void SetupLerpMovement(ChampionComponent& champion, BoardTile& targetTile, Fix duration, const Entity& modifier,
    const BoardTile* lookAtTile = nullptr);
// Takes it off its path and reserves the tile. Whoever carried it until then has lost it.
void OverridePathfinding(ChampionComponent& champion, BoardTile& targetTile, const Entity& modifier);
// Whether another modifier has taken it over.
bool IsCarriedByOther(const ChampionComponent& champion, const Entity& modifier);
// At every update of the modifier.
void UpdateLerpMovement(ChampionComponent& champion);
// At its end, also when it ends early: puts the champion on the tile, if it was carried and lives, and lets it go.
void DisableLerpMovement(ChampionComponent* champion, const Entity& modifier);
// Wherever it is: the rest of the way would carry it back.
void StopLerpMovement(ChampionComponent& champion);
// Only lets it look for its way again.
PathComponent& ResetPathfinding(ChampionComponent& champion);

}
