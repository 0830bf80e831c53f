#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationEventViewSystem.h"

namespace Tovrask::Bravadon::Controllers
{

// If a listener throws, the other events must still be raised. Without OnBattleEnded, the battle's screen would never
// close.
void SimulationEventViewSystem::OnRun()
{
    const auto raise = [](const auto& event, auto&& argument) { Logic::GuardOnce([&] { event.Raise(argument); }); };

    for (const auto& damage : damages)
        raise(OnDamage, damage);
    for (const auto& block : blocks)
        raise(OnDamageBlocked, block);
    for (const auto& ability : abilities)
        raise(OnAbilityActivated, ability);
    for (const auto& start : artifactStarts)
        raise(OnArtifactActivated, *start.Instigator);
    for (const auto& end : artifactEnds)
        raise(OnArtifactDeactivated, *end.Instigator);
    for (const auto& gain : manaGains)
        raise(OnManaGain, gain);
    for (const auto& death : deaths)
    {
        if (!death.Instigator->IsMinion())
            raise(OnChampionDied, *death.Instigator);
    }
    for (const auto& end : battleEnds)
        raise(OnBattleEnded, end.WinningTeam);
    for (const auto& ability : heroAbilities)
        raise(OnHeroAbilityActivated, *ability.Instigator);
}

}
