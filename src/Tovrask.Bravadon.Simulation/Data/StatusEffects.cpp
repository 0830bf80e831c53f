/*
 * Lists the flags of StatusEffects by name for the FLAGS macro, in the order of the enum. A flag
 * added to the enum belongs in this list too.
 */
#include "Tovrask.Bravadon.Simulation/Data/StatusEffects.h"

namespace Tovrask::Bravadon::Simulation
{

FLAGS(StatusEffects, VALUE(None), VALUE(Stun), VALUE(Stealth), VALUE(Taunt), VALUE(Reflect), VALUE(Enrage), VALUE(Fire),
    VALUE(Explode), VALUE(Poison), VALUE(Undying), VALUE(Resurrect), VALUE(Stasis), VALUE(Knockup), VALUE(Root),
    VALUE(Disarm), VALUE(Knockback), VALUE(Invulnerable), VALUE(Blinded), VALUE(Grow), VALUE(Aura), VALUE(Freeze),
    VALUE(MindControl), VALUE(HoldMovements), VALUE(SlowDown), VALUE(BlockHealing), VALUE(DeepWounds), VALUE(Fear))

}
