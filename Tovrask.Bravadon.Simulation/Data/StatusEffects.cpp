#include "Tovrask.Bravadon.Simulation/Data/StatusEffects.h"

namespace Tovrask::Bravadon::Simulation
{
FLAGS(StatusEffects, VALUE(None, "None"), VALUE(Stun, "Stun"), VALUE(Stealth, "Stealth"), VALUE(Taunt, "Taunt"),
    VALUE(Reflect, "Reflect"), VALUE(Enrage, "Enrage"), VALUE(Fire, "Fire"), VALUE(Explode, "Explode"),
    VALUE(Poison, "Poison"), VALUE(Undying, "Undying"), VALUE(Resurrect, "Resurrect"), VALUE(Stasis, "Stasis"),
    VALUE(Knockup, "Knockup"), VALUE(Root, "Root"), VALUE(Disarm, "Disarm"), VALUE(Knockback, "Knockback"),
    VALUE(Invulnerable, "Invulnerable"), VALUE(Blinded, "Blinded"), VALUE(Grow, "Grow"), VALUE(Aura, "Aura"),
    VALUE(Freeze, "Freeze"), VALUE(MindControl, "MindControl"), VALUE(HoldMovements, "HoldMovements"),
    VALUE(SlowDown, "SlowDown"), VALUE(BlockHealing, "BlockHealing"), VALUE(DeepWounds, "DeepWounds"),
    VALUE(Fear, "Fear"))
}
