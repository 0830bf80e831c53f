#pragma once

#include "Base/MainLoop.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemBase.h"
#include "Tovrask.Bravadon.Simulation/Components/Events.h"

#include <functional>
#include <set>

namespace Tovrask::Bravadon::Data
{
struct ChampionPositionData;
struct CharacterStaminaData;
}

namespace Tovrask::Pooling
{
class InstanceProvider;
}

namespace Tovrask::Bravadon::Views
{
class ChampionBattleUiView;
class ChampionWorldViewBase;
enum class ChampionUiViewState;
}

namespace Tovrask::Bravadon::Controllers
{

// Updates the views and the bars of all champions.
class ChampionViewSystem : public ViewSystemBase
{
public:
    ChampionViewSystem(
        ViewSystemData& viewSystemData, IViewProvider& viewProvider, Pooling::InstanceProvider& instanceProvider);

    void UpdateChampionStamina(
        const Simulation::ChampionComponent& champion, const Data::CharacterStaminaData& stamina);
    void DepleteChampionStamina(const Simulation::ChampionComponent& champion);

    // Shows or hides the champion on this tile. It is hidden while the player drags it.
    void SetPlayerChampionVisible(
        const std::string& championId, const Data::ChampionPositionData& championSourcePosition, bool visible);

protected:
    void OnRun() override;

private:
    struct Champion // the components and the views of a champion
    {
        const Simulation::MovementComponent& movement;
        const Simulation::PathComponent& path;
        const Simulation::ChampionComponent& champion;
        Views::ChampionWorldViewBase& worldView;
        Views::ChampionBattleUiView& uiView;
    };

    void ForEachShown(void (ChampionViewSystem::*action)(const Champion&));
    void Update(const Champion& champion);
    void UpdateEntityView(const Simulation::ChampionComponent& champion);
    void UpdateBattleState(const Champion& champion);
    void UpdateUiPosition(const Champion& champion);
    Host::Vector2 GetUiOffset(const Champion& champion) const;
    Views::ChampionUiViewState GetUiViewState(const Simulation::ChampionComponent& champion) const;

    void UpdateCriticalHits();
    void UpdateHealEvents();
    void UpdateManaUsedEvents();
    void ShowEventVfx(const Simulation::ChampionComponent* champion, const AssetReference& text,
        const std::function<void()>& onPlayed = {});

    Pooling::InstanceProvider& instanceProvider;
    Simulation::SimulationState state{}; // the battle's state in the current call of OnRun
    std::set<const Simulation::ChampionComponent*> championsWithHealText; // to avoid a second text at the same time
    const Subscription resized;
    Timer afterResize;

    const Simulation::Filter<Simulation::MovementComponent, Simulation::PathComponent, Simulation::ChampionComponent>
        champions =
            world.GetFilter<Simulation::MovementComponent, Simulation::PathComponent, Simulation::ChampionComponent>();
    const Simulation::Filter<Simulation::ChampionDamageEventComponent> damages =
        world.GetFilter<Simulation::ChampionDamageEventComponent>();
    const Simulation::Filter<Simulation::HealthGainEventComponent> heals =
        world.GetFilter<Simulation::HealthGainEventComponent>();
    const Simulation::Filter<Simulation::AbilityActivatedEventComponent> abilities =
        world.GetFilter<Simulation::AbilityActivatedEventComponent>();
};

}
