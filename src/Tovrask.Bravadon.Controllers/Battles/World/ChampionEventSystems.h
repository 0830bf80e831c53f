#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/CharactersFxPlayer.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/EventFilters.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/FxDataProviders.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemBase.h"

namespace Tovrask::Bravadon::Views
{
struct ChampionBattleEventFxData;
}

namespace Tovrask::Bravadon::Controllers
{

// Registers every champion that can show effects.
class ChampionEventPlayerSystem : public ViewSystemBase
{
public:
    using ViewSystemBase::ViewSystemBase;

    CharactersFxPlayer FxPlayer;

protected:
    void OnRun() override;

private:
    const Simulation::Filter<Simulation::ChampionComponent> champions =
        world.GetFilter<Simulation::ChampionComponent>();
};

// Plays the effects of battle events on the champions.
class ChampionEventViewSystem : public ViewSystemBase
{
public:
    ChampionEventViewSystem(
        ViewSystemData& viewSystemData, IViewProvider& viewProvider, ChampionEventPlayerSystem& playerSystem);

    void TriggerCheerAnimation(); // Most champions cheer. They are chosen at random.
    void PlayBattleFx(
        const Simulation::ChampionComponent& champion, std::shared_ptr<Views::ChampionBattleEventFxData> fxData);

protected:
    void OnRun() override;

private:
    void PlayFx(const Views::FxDataPointer& fxData);
    void TriggerInstantAttackAnimation();
    void UpdateFxComponents();

    const ChampionFxDataProvider fxDataProvider;
    CharactersFxPlayer& fxPlayer;

    const EventFilters<Simulation::ChampionDamageEventComponent, Simulation::HealthGainEventComponent,
        Simulation::ChampionAttackEventComponent, Simulation::AbilityActivatedEventComponent,
        Simulation::AbilityDeactivatedEventComponent, Simulation::ChampionJumpEventComponent,
        Simulation::ChampionResurrectEventComponent, Simulation::ChampionDiedEventComponent,
        Simulation::ChampionExplodedEventComponent, Simulation::ChampionKnockupEventComponent,
        Simulation::ChampionUndyingEventComponent, Simulation::ChampionKnockbackEventComponent,
        Simulation::ChampionTransfigureEventComponent, Simulation::ChampionSpawnEventComponent,
        Simulation::ChampionBounceEventComponent, Simulation::ChampionGrowEventComponent,
        Simulation::EventTagEventComponent, Simulation::TeleportEventComponent, Simulation::ChargeEndEventComponent,
        Simulation::HookLaunchEventComponent, Simulation::ChainAttackEventComponent,
        Simulation::ChampionMindControlEventComponent, Simulation::ChampionEnrageActivatedEventComponent>
        events{world};
    const Simulation::Filter<Simulation::InstantAttackEventComponent> instantAttacks =
        world.GetFilter<Simulation::InstantAttackEventComponent>();
    const Simulation::Filter<Simulation::ChampionComponent> champions =
        world.GetFilter<Simulation::ChampionComponent>();
};

}
