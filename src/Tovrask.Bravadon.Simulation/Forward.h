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

// The lower and the upper half of the board. The player's army usually stands in the lower half.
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

// Objects that everything in a battle shares
class SimulationSystemData;
class SimulationSignals;
class EntityFactory;
class ReceiverSolver;
class IDamageSystem;
class IHealthHandler;
class IManaHandler;
class IDeathHandler;
class IGameModeSystem;

// Values that are passed as arguments
struct Damage;
struct DamageHit;
struct IInstigatorReceiver;

}
