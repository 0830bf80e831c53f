#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/CharactersFxPlayer.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/EventFilters.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/FxDataProviders.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemBase.h"

namespace Tovrask::Bravadon::Views
{
struct HeroEventFxData;
}

namespace Tovrask::Bravadon::Controllers
{

// Registers both heroes as soon as they can show effects.
class HeroEventPlayerSystem : public ViewSystemBase
{
public:
    using ViewSystemBase::ViewSystemBase;

    CharactersFxPlayer FxPlayer;

protected:
    void OnRun() override;

private:
    const Simulation::Filter<Simulation::HeroComponent> heroes = world.GetFilter<Simulation::HeroComponent>();
};

// Plays the effects of the heroes, and their reactions to what happens to the champions.
class HeroEventViewSystem : public ViewSystemBase
{
public:
    HeroEventViewSystem(
        ViewSystemData& viewSystemData, IViewProvider& viewProvider, HeroEventPlayerSystem& playerSystem);

    void PlayBattleFx(const Simulation::HeroComponent& hero, std::shared_ptr<Views::HeroEventFxData> fxData);

protected:
    void OnRun() override;

private:
    template<class Event>
    void TriggerEvent(const Event& event);
    void TriggerBattleStartEvent();
    void TriggerHeroTargetEvent(const Simulation::HeroTargetEventComponent& event);

    const HeroFxDataProvider fxDataProvider;
    CharactersFxPlayer& fxPlayer;

    const Simulation::Filter<Simulation::HeroComponent> heroes = world.GetFilter<Simulation::HeroComponent>();
    const Simulation::Filter<Simulation::ChampionDamageEventComponent> damages =
        world.GetFilter<Simulation::ChampionDamageEventComponent>();
    const Simulation::Filter<Simulation::BattleStartEventComponent> battleStarts =
        world.GetFilter<Simulation::BattleStartEventComponent>();
    const Simulation::Filter<Simulation::HeroTargetEventComponent> heroTargets =
        world.GetFilter<Simulation::HeroTargetEventComponent>();
    const EventFilters<Simulation::TileAttackEventComponent, Simulation::HeroAbilityActivatedEventComponent,
        Simulation::HeroAbilityEndedEventComponent, Simulation::HeroLookAtEventComponent>
        events{world};
};

}
