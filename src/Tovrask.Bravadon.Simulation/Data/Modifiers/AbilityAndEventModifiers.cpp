#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AbilityAndEventModifiers.h"

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Returns the tile below the champion. While the champion walks, it may be registered on another tile.
BoardTile* GetTileBelow(const ChampionComponent& champion, SimulationSystemData& systemData)
{
    return systemData.Board->GetNearestTile(champion.Position());
}

// After this call, GetReachedTile returns each new tile that the receiver reaches.
template<class State>
void WatchTile(ModifierComponent& modifier, SimulationSystemData& systemData)
{
    State& state = modifier.Entity.AddOrGetComponent<State>();
    state.CurrentTile = GetTileBelow(modifier.ChampionReceiver(), systemData);
    modifier.CustomData = &state;
}

// Returns null while the receiver stays on the same tile.
template<class State>
BoardTile* GetReachedTile(ModifierComponent& modifier, SimulationSystemData& systemData)
{
    BoardTile* tile = GetTileBelow(modifier.ChampionReceiver(), systemData);
    return tile == std::exchange(Need(As<State>(modifier.CustomData)).CurrentTile, tile) ? nullptr : tile;
}

}

ENUM(EventTag, VALUE(FriendlyHealTarget), VALUE(DemonSynergy))

RECORD(ApplyOnTileChangeModifierSpecification, ModifierSpecificationBase, FIELD(OnTileChangeModifiers),
    FIELD(IgnoreChampionTile))

RECORD(ApplyAroundTileChangeModifierSpecification, ModifierSpecificationBase, FIELD(ModifierSpecification),
    FIELD(Range), FIELD(ShouldBeEnemy))

RECORD(ActivateAbilityModifierSpecification, ModifierSpecificationBase)

RECORD(AddAbilityModifierSpecification, ModifierSpecificationBase, FIELD(AbilityToAdd))

RECORD(EventTagModifierSpecification, ModifierSpecificationBase, FIELD(EventTag))

RECORD(HeroLookAtEventModifierSpecification, ModifierSpecificationBase)

RECORD(HeroTargetEventModifierSpecification, ModifierSpecificationBase)

RECORD(DistributeModifierSpecification, ModifierSpecificationBase, FIELD(Modifiers), FIELD(Receiver))

void ApplyOnTileChangeModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    const BoardTile* tile = GetReachedTile<OnTileChangeModifierComponent>(modifier, systemData);
    if (tile && !(IgnoreChampionTile && tile == modifier.Receiver->Tile))
        CreateModifiers(modifier, systemData, entityFactory);
}

void ApplyOnTileChangeModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    WatchTile<OnTileChangeModifierComponent>(modifier, systemData);
    CreateModifiers(modifier, systemData, entityFactory);
}

void ApplyOnTileChangeModifierSpecification::CreateModifiers(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    Need(OnTileChangeModifiers).CreateModifiers(modifier.Instigator, modifier.Receiver, systemData, entityFactory);
}

void ApplyAroundTileChangeModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    const BoardTile* tile = GetReachedTile<AroundTileChangeModifierComponent>(modifier, systemData);
    if (tile && tile != modifier.Receiver->Tile)
        CreateModifiers(modifier, systemData, entityFactory);
}

void ApplyAroundTileChangeModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    WatchTile<AroundTileChangeModifierComponent>(modifier, systemData);
    CreateModifiers(modifier, systemData, entityFactory);
}

void ApplyAroundTileChangeModifierSpecification::CreateModifiers(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (modifier.HasLostInstigator())
        return;

    ChampionComponent& instigator = modifier.ChampionInstigator();
    const BoardTile& center = Need(GetTileBelow(instigator, systemData));
    auto& affected = As<AroundTileChangeModifierComponent>(modifier.CustomData)->PastAffectedChampions;
    for (ChampionComponent& champion : GetAllChampions(systemData.EcsWorld))
    {
        if (instigator.AreEnemies(champion) != ShouldBeEnemy ||
            TileDistanceProvider::Chebyshev(Need(GetTileBelow(champion, systemData)), center) > Fix(Range) ||
            std::ranges::find(affected, ComponentHandle(&champion)) != affected.end())
            continue;

        entityFactory.CreateModifier(&instigator, &champion, ModifierSpecification);
        affected.emplace_back(&champion);
    }
}

void ActivateAbilityModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    CheckLifetime(ModifierLifetime::OneTime, "Lifetime of this modifier should always be OneTime.");

    ChampionComponent& champion = modifier.ChampionReceiver();
    champion.Mana = champion.Status.MaxMana;
    ActiveAbilityComponent& ability = champion.Entity.GetComponent<ActiveAbilityComponent>();
    ability.Lifetime = ability.Cooldown = Fix::Zero;
}

bool ActivateAbilityModifierSpecification::AreActorsValid(
    const ModifierActorDataComponent*, const ModifierActorDataComponent* receiver) const
{
    const auto* champion = TryAs<ChampionComponent>(receiver);
    return champion && champion->HasManaAbility();
}

void AddAbilityModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    entityFactory.CreateAbility(AbilityToAdd, modifier.ChampionReceiver());
}

void EventTagModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    entityFactory.CreateTagEvent(modifier.Instigator, modifier.Receiver, EventTag);
}

void HeroLookAtEventModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    entityFactory.CreateHeroLookAtEvent(Need(As<HeroComponent>(modifier.Instigator)), modifier.ChampionReceiver());
}

void HeroTargetEventModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    entityFactory.CreateHeroTargetEvent(Need(As<HeroComponent>(modifier.Instigator)), modifier.ChampionReceiver());
}

DistributeModifierSpecification::DistributeModifierSpecification() : Receiver(&EnemyReceiver::Default()) {}

void DistributeModifierSpecification::OnCreate(
    ModifierComponent& modifierComponent, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    CheckLifetime(ModifierLifetime::OneTime, "Lifetime of distribute modifier should always be OneTime.");

    ModifierActorDataComponent* instigator = modifierComponent.Instigator;
    const auto receivers = systemData.ReceiverSolver.GetReceiversCandidates(Need(Receiver), instigator, systemData);
    for (ModifierActorDataComponent* receiver : receivers)
        entityFactory.CreateModifiers(instigator, receiver, Modifiers);
}

}
