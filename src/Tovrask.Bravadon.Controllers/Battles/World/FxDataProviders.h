#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/IViewProvider.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Views/Effects/FxData.h"

namespace Tovrask::Audio
{
struct AudioEventData;
}

namespace Tovrask::Bravadon::Views
{
class ChampionBattleUiView;
class ChampionWorldViewBase;
}

namespace Tovrask::Bravadon::Controllers
{

// Converts the battle events of champions into data for effects.
class ChampionFxDataProvider
{
public:
    ChampionFxDataProvider(ViewSystemData& viewSystemData, const IViewProvider& viewProvider)
        : viewSystemData(viewSystemData), viewProvider(viewProvider)
    {
    }

    Views::FxDataPointer GetFxData(const Simulation::ChampionDamageEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::HealthGainEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionAttackEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::InstantAttackEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::AbilityActivatedEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::AbilityDeactivatedEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionJumpEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionResurrectEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionDiedEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionExplodedEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionKnockupEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionUndyingEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionKnockbackEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionTransfigureEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionSpawnEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionBounceEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionGrowEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::EventTagEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::TeleportEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChargeEndEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::HookLaunchEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChainAttackEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionMindControlEventComponent& event) const;
    Views::FxDataPointer GetFxData(const Simulation::ChampionEnrageActivatedEventComponent& event) const;

private:
    Views::ChampionWorldViewBase* ViewOf(const Simulation::DataComponent* champion) const;
    Views::ChampionBattleUiView* UiViewOf(const Simulation::DataComponent* champion) const;
    const Audio::AudioEventData* GetDamageAudioData(const Simulation::ChampionDamageEventComponent& event) const;

    ViewSystemData& viewSystemData;
    const IViewProvider& viewProvider;
};

// Returns the effect with which a hero reacts to an event, or null if the hero does not react.
class HeroFxDataProvider
{
public:
    HeroFxDataProvider(const ViewSystemData& viewSystemData, const IViewProvider& viewProvider)
        : viewSystemData(viewSystemData), viewProvider(viewProvider)
    {
    }

    using Hero = Simulation::HeroComponent;
    Views::FxDataPointer GetFxData(const Simulation::ChampionDamageEventComponent& event, const Hero& hero) const;
    Views::FxDataPointer GetFxData(const Simulation::TileAttackEventComponent& event, const Hero& hero) const;
    Views::FxDataPointer GetFxData(const Simulation::HeroAbilityActivatedEventComponent& event, const Hero& hero) const;
    Views::FxDataPointer GetFxData(const Simulation::HeroAbilityEndedEventComponent& event, const Hero& hero) const;
    Views::FxDataPointer GetFxData(const Simulation::HeroLookAtEventComponent& event, const Hero& hero) const;

private:
    template<class T>
    std::shared_ptr<T> Make(const Hero& hero) const;

    const ViewSystemData& viewSystemData;
    const IViewProvider& viewProvider;
};

}
