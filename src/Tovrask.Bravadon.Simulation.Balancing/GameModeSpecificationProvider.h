#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Simulation
{

struct GameModeSpecification;
namespace ReplayStorage
{
struct GameModeSpecificationOverride;
}

// Returns the game mode with the changes of a replay. The result is a copy, because all battles share the
// specifications. Only a zombie horde can be changed.
Ref<GameModeSpecification> ApplyGameModeSpecificationOverrides(const GameModeSpecification& gameModeSpecification,
    const ReplayStorage::GameModeSpecificationOverride* overrideConfig);

}
