#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemBase.h"
#include "Tovrask.Bravadon.Simulation/Components/Events.h"

namespace Tovrask::Bravadon::Controllers
{

// The events of a battle for its screens. Each event is raised once, in the tick in which it happens.
class ISimulationEvents
{
public:
    Event<const Simulation::ChampionDamageEventComponent&> OnDamage;
    Event<const Simulation::DamageBlockedEventComponent&> OnDamageBlocked;
    Event<const Simulation::AbilityActivatedEventComponent&> OnAbilityActivated;
    Event<const Simulation::ArtifactComponent&> OnArtifactActivated;
    Event<const Simulation::ArtifactComponent&> OnArtifactDeactivated;
    Event<const Simulation::ManaGainEventComponent&> OnManaGain;
    Event<const Simulation::ChampionComponent&> OnChampionDied; // not raised for minions
    Event<Simulation::TeamComponent*> OnBattleEnded;            // with the winner; null if the time ran out
    Event<const Simulation::HeroComponent&> OnHeroAbilityActivated;

protected:
    ~ISimulationEvents() = default;
};

class SimulationEventViewSystem : public ViewSystemBase, public ISimulationEvents
{
public:
    using ViewSystemBase::ViewSystemBase;

protected:
    void OnRun() override;

private:
    const Simulation::Filter<Simulation::ChampionDamageEventComponent> damages =
        world.GetFilter<Simulation::ChampionDamageEventComponent>();
    const Simulation::Filter<Simulation::DamageBlockedEventComponent> blocks =
        world.GetFilter<Simulation::DamageBlockedEventComponent>();
    const Simulation::Filter<Simulation::AbilityActivatedEventComponent> abilities =
        world.GetFilter<Simulation::AbilityActivatedEventComponent>();
    const Simulation::Filter<Simulation::ArtifactActivatedEventComponent> artifactStarts =
        world.GetFilter<Simulation::ArtifactActivatedEventComponent>();
    const Simulation::Filter<Simulation::ArtifactDeactivatedEventComponent> artifactEnds =
        world.GetFilter<Simulation::ArtifactDeactivatedEventComponent>();
    const Simulation::Filter<Simulation::ManaGainEventComponent> manaGains =
        world.GetFilter<Simulation::ManaGainEventComponent>();
    const Simulation::Filter<Simulation::ChampionDiedEventComponent> deaths =
        world.GetFilter<Simulation::ChampionDiedEventComponent>();
    const Simulation::Filter<Simulation::BattleEndEventComponent> battleEnds =
        world.GetFilter<Simulation::BattleEndEventComponent>();
    const Simulation::Filter<Simulation::HeroAbilityActivatedEventComponent> heroAbilities =
        world.GetFilter<Simulation::HeroAbilityActivatedEventComponent>();
};

}
