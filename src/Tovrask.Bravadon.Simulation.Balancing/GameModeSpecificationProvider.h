#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Simulation
{

struct GameModeSpecification;
namespace ReplayStorage
{
struct GameModeSpecificationOverride;
}

// The game mode with what a replay changes in it: a copy, because all battles share the specifications.
// Only a zombie horde can be changed.
Ref<GameModeSpecification> ApplyGameModeSpecificationOverrides(const GameModeSpecification& gameModeSpecification,
    const ReplayStorage::GameModeSpecificationOverride* overrideConfig);

}
