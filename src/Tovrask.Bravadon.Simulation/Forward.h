#pragma once

#include "Tovrask.Bravadon.Simulation/Components/ComponentTypes.h"
#include "Tovrask.FixedPoint/FixVec.h"

// The names that nearly every header of the battle needs.
namespace Tovrask::FixedPoint
{

class IRandomProvider;
namespace FixMath
{
}

}

namespace Tovrask::Bravadon::Simulation
{

using FixedPoint::Fix;
using FixedPoint::FixVec2;
using FixedPoint::FixVec2Single;
using FixedPoint::IRandomProvider;
using FixedPoint::SingleFix;
namespace FixMath = FixedPoint::FixMath;

// The lower half of the board, where the player's army mostly stands, and the upper one.
enum class TileSide : int32_t
{
    Bottom,
    Top,
};

constexpr TileSide Opposite(TileSide side) { return side == TileSide::Bottom ? TileSide::Top : TileSide::Bottom; }

enum class SimulationState : int32_t
{
    PreBattle,
    Battle,
    EndBattle,
};

// The world
class Entity;
class World;
class BoardTile;

// What everything in a battle shares
class SimulationSystemData;
class SimulationSignals;
class EntityFactory;
class ReceiverSolver;
class IDamageSystem;
class IHealthHandler;
class IManaHandler;
class IDeathHandler;
class IGameModeSystem;

// Values that travel with a call
struct Damage;
struct DamageHit;
struct IInstigatorReceiver;

}
