/*
 * Implements modifiers that bring units onto the board, exchange or revive champions, or change
 * what a champion is. The specifications are const and hold the configuration. What a running
 * modifier has to remember lies in a component on its entity, which OnCreate stores in CustomData
 * and the later callbacks read back. OnCreate does the one-time work, OnPreUpdate adds status
 * effects, OnUpdate drives the resurrection, and OnDestroy undoes or finishes what was started.
 * New champions come from EntityFactory, get a delayed start and are then announced by a spawn
 * event.
 */
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/SummoningModifiers.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/DamageAndHealingModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierReceivers/TileModifierReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSignals.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// New champions wait before they walk and attack.
void DelayStart(ChampionComponent& champion)
{
    // The attack cooldown is half a second longer than the movement delay: 1 second before
    // walking, 1.5 seconds before the first attack.
    champion.Entity.GetComponent<MovementComponent>().InitialDelay = Fix::One;
    champion.RemainingAttackCooldownInSeconds = Fix::One + Fix::_0_5;
}

// Returns a reference into the component, so that OnUpdate can change the state by assignment.
// CustomData must already hold the ResurrectComponent that OnCreate attaches.
ResurrectState& StateOf(const ModifierComponent& modifier)
{
    return Need(As<ResurrectComponent>(modifier.CustomData)).State;
}

// Returns part / whole. The division of Fix loses the top bits if the first number is 32768 or more, so this function
// calculates with 128 bits. Like the division of Fix, it returns only 16 fraction bits.
Fix GetShare(Fix part, Fix whole)
{
    // Avoids a division by zero. The share is then zero, and a health computed from it is zero
    // too.
    if (whole <= Fix::Zero)
        return Fix::Zero;

    // Raw is shifted up by 16 bits before the division to keep 16 fraction bits, and the result is
    // shifted by 16 again to become a Raw value. For 1 / 4, the quotient is 16384, which is 0.25
    // with 16 fraction bits. In 64 bits the first shift would overflow from 32768 on, because 2^15
    // * 2^32 * 2^16 is 2^63.
    const auto quotient = (static_cast<__int128>(part.Raw) << Fix::HalfFractionalBits) / whole.Raw;
    return Fix::FromRaw(static_cast<int64_t>(quotient << Fix::HalfFractionalBits));
}

}

// The lists below repeat by name the enum values and the data members that the header declares.
// Keep both in step when a field is added, renamed or removed.
ENUM(SpawnUnitPosition, VALUE(NearToChampion), VALUE(EnemyBackLine))

RECORD(SummonUnitModifierSpecification, ModifierSpecificationBase, FIELD(UnitId), FIELD(UnitsPerSummon),
    FIELD(UnitToSpawn), FIELD(ReplaceSummon), FIELD(SpawnBehind), FIELD(ReplaceUnitModifier),
    FIELD(SecondarySummonModifiers))

RECORD(SpawnUnitModifierSpecification, ModifierSpecificationBase, FIELD(UnitId), FIELD(UnitToSpawn),
    FIELD(SpawnPosition), FIELD(UnitsToSpawnValue), FIELD(SpawnModifiers))

RECORD(SpawnTileModifierUnitModifierSpecification, ModifierSpecificationBase, FIELD(TileModifierId),
    FIELD(TileModifierUnitSpecification), FIELD(TileReceiverSpecification))

RECORD(ResurrectModifierSpecification, ModifierSpecificationBase, FIELD(HealthAfterResurrection),
    FIELD(ModifiersAppliedOnEndResurrect))

RECORD(ReplaceChampionModifierSpecification, ModifierSpecificationBase, FIELD(UnitId), FIELD(UnitToSpawn))

RECORD(SpecificationSwitchModifierSpecification, ModifierSpecificationBase, FIELD(NewSpecification))

RECORD(TransfigureModifierSpecification, ModifierSpecificationBase)

RECORD(GrowModifierSpecification, ModifierSpecificationBase, FIELD(AttackModifier))

void SummonUnitModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    // The configuration is checked before the instigator, so a wrong specification throws even if
    // the instigator is already gone.
    if (!UnitToSpawn)
        throw ArgumentException("UnitToSpawn is not set!");
    if (!UnitToSpawn->IsSummon)
        throw NotSupportedException("SummonUnitModifier can only spawn minions with the IsSummon flag set.");
    if (modifier.HasLostInstigator())
        return;

    ChampionComponent& champion = modifier.ChampionInstigator();
    // The list of minions belongs to the instigator, not to this modifier. Several summon
    // modifiers of one champion therefore count and replace the same units.
    SummonerComponent& summoner = champion.Entity.AddOrGetComponent<SummonerComponent>();
    if (ReplaceSummon)
    {
        // Afterwards the list is empty unless a signal handler has summoned units, so SummonUnits
        // below fills it up again.
        KillPreviousSummon(entityFactory, systemData, summoner);
    }
    else if (std::ssize(summoner.ChildMinions) >= UnitsPerSummon)
    {
        // Only a full list leads here. If at least one unit is missing, new units are summoned
        // instead and the existing ones get no secondary modifiers.
        ApplySecondarySummonModifiers(entityFactory, champion, summoner);
        return;
    }
    SummonUnits(modifier, systemData, entityFactory, summoner);
}

void SummonUnitModifierSpecification::ApplySecondarySummonModifiers(
    EntityFactory& entityFactory, ChampionComponent& instigator, const SummonerComponent& summoner) const
{
    // The loop uses an index, because a modifier can summon more units and so change the list.
    for (size_t i = 0; i < summoner.ChildMinions.size(); ++i)
        if (ChampionComponent* minion = summoner.ChildMinions[i].TryGet())
            entityFactory.CreateModifiers(&instigator, minion, SecondarySummonModifiers);
}

void SummonUnitModifierSpecification::KillPreviousSummon(
    EntityFactory& entityFactory, SimulationSystemData& systemData, SummonerComponent& summoner) const
{
    // Stale handles must go first, because the loop below requires that a handle still leads to a
    // champion.
    summoner.RemoveObsoleteMinions();
    // The list is emptied first, because a handler of OnUnsummonedChampion may already summon new units.
    for (const auto& handle : std::exchange(summoner.ChildMinions, {}))
    {
        // Checked inside the loop, so the first summon, with nothing to kill, works without this
        // modifier.
        if (!ReplaceUnitModifier)
            throw ArgumentException("Replace Unit Modifier is not set!");

        // The signal is raised before the kill modifier is created, so handlers get the minion
        // before that modifier acts on it. The minion is both instigator and receiver of its own
        // kill.
        ChampionComponent& minion = Need(handle.TryGet());
        systemData.Signals.OnUnsummonedChampion.Raise(minion);
        entityFactory.CreateModifier(&minion, &minion, ReplaceUnitModifier);
    }
}

void SummonUnitModifierSpecification::SummonUnits(ModifierComponent& modifier, SimulationSystemData& systemData,
    EntityFactory& entityFactory, SummonerComponent& summoner) const
{
    // The number is computed once, before the first unit is created. With UnitsPerSummon = 3 and
    // one minion in the list, the loop runs twice. With a full or overfull list it does not run at
    // all.
    for (int64_t missing = UnitsPerSummon - std::ssize(summoner.ChildMinions); missing > 0; --missing)
    {
        ChampionComponent* summon = CreateSummon(modifier, systemData, entityFactory);
        if (!summon)
            return; // No tile near the receiver is free.

        // The unit joins the list before the event is created, so it already counts towards
        // UnitsPerSummon from then on.
        summoner.ChildMinions.emplace_back(summon);
        entityFactory.CreateChampionSpawnEvent(*summon);
    }
}

// Place and direction come from the receiver, while team and level come from the instigator.
// Returns null if no free tile was found; the caller then stops, since the next search would start
// from the same receiver.
ChampionComponent* SummonUnitModifierSpecification::CreateSummon(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    const ChampionComponent& receiver = modifier.ChampionReceiver();
    const FixVec2 forward = receiver.Transform->Forward;
    BoardTile* tile = nullptr;
    if (SpawnBehind)
        tile = systemData.Board->GetNearestEmptyTileBehind(
            *receiver.Tile, forward, TileDistanceProvider::Chebyshev, MaxSummonDistanceFromTarget);
    // Also the fallback for SpawnBehind: if there is no empty tile behind the receiver, a neighbor
    // in another direction will do.
    if (!tile)
        tile = &systemData.Board->GetNearestEmptyNeighbor(
            *receiver.Tile, MaxSummonDistanceFromTarget, TileDistanceProvider::Chebyshev, /*useBottomPriority=*/true);
    // The neighbor search returns a reference and so cannot report failure by null. An occupied
    // tile is the sign that nothing was free.
    if (!tile->IsEmpty())
        return nullptr;

    ChampionComponent& summoner = modifier.ChampionInstigator();
    ChampionComponent& summon = entityFactory.CreateChampion(
        tile->X, tile->Y, forward, summoner.Team, UnitId, *UnitToSpawn, summoner.Level().AsInt());
    summon.SummonerChampion = &summoner;
    DelayStart(summon);
    return &summon;
}

void SpawnUnitModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    // The number is fixed before the first unit appears, so the new units cannot change it. Zero
    // or less spawns nothing.
    const int count = GetUnitsToSpawn(modifier, systemData, entityFactory).AsInt();
    for (int i = 0; i < count; ++i)
        SpawnUnit(modifier, systemData, entityFactory);
}

Fix SpawnUnitModifierSpecification::GetUnitsToSpawn(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    return FixMath::Floor(Need(UnitsToSpawnValue).GetModifiedValue(modifier, systemData, entityFactory), Fix::_0_01);
}

void SpawnUnitModifierSpecification::SpawnUnit(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    // Unlike a summoned unit, a spawned one takes its team and level from the receiver, and it is
    // not entered in a SummonerComponent. No limit on living units applies here.
    const ChampionComponent& nearChampion = modifier.ChampionReceiver();
    const BoardTile* tile = GetEmptyTile(nearChampion, systemData);
    // Skips just this unit. The loop in OnCreate goes on, and for the back line the next unit
    // draws a new random tile, which may succeed.
    if (!tile || !tile->IsEmpty())
        return;

    ChampionComponent& champion = entityFactory.CreateChampion(tile->X, tile->Y, nearChampion.Transform->Forward,
        nearChampion.Team, UnitId, Need(UnitToSpawn), nearChampion.Level().AsInt(), modifier.Instigator);
    DelayStart(champion);
    // The modifiers are created before the spawn event, so the unit already has them when it is
    // announced.
    entityFactory.CreateModifiers(modifier.Instigator, &champion, SpawnModifiers);
    entityFactory.CreateChampionSpawnEvent(champion);
}

// The result can be null or an occupied tile, depending on the position chosen, so the caller has
// to check for both.
BoardTile* SpawnUnitModifierSpecification::GetEmptyTile(
    const ChampionComponent& nearChampion, SimulationSystemData& systemData) const
{
    BoardComponent& board = *systemData.Board;
    switch (SpawnPosition)
    {
    case SpawnUnitPosition::NearToChampion:
        return &board.GetNearestEmptyNeighbor(
            *nearChampion.Tile, 2, TileDistanceProvider::Chebyshev, /*useBottomPriority=*/true);
    case SpawnUnitPosition::EnemyBackLine:
        // Draws one random number step per unit from the simulation's shared generator. Changing
        // the number or order of these calls changes the random results that follow.
        return board.GetEmptyBackLineTile(
            board.GetRandomTile(systemData.Random, Opposite(nearChampion.Team->TileSide)));
    }
    // Reached only if SpawnPosition holds a value outside the enum.
    throw NotSupportedException("Invalid Spawn position!");
}

void SpawnTileModifierUnitModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    TileModifierUnitSpawnerComponent& spawner = modifier.Entity.AddOrGetComponent<TileModifierUnitSpawnerComponent>();
    spawner.Instigator = modifier.Instigator;
    // Set before the early return below, because OnDestroy requires the spawner even if no unit
    // was ever created.
    modifier.CustomData = &spawner;
    if (modifier.HasLostInstigator())
        return;

    // The setup has to come first: MainTile and the spawner passed to IsValidTile are used right
    // after it. The receiver specification decides which tiles of the whole board get a unit.
    Need(TileReceiverSpecification).SetupSpawner(spawner, systemData, GetEnemyTileSide(modifier));
    SetInstigatorTile(modifier, spawner.MainTile);

    BoardComponent& board = *systemData.Board;
    for (int x = 0; x < board.Width; ++x)
        for (int y = 0; y < board.Height; ++y)
            if (TileReceiverSpecification->IsValidTile(board.GetTile(x, y), systemData, spawner))
                SpawnUnit(modifier, entityFactory, *board.GetTile(x, y));
}

void SpawnTileModifierUnitModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    // The units live no longer than the modifier. They are marked here rather than removed
    // directly, and handles whose unit is already gone are skipped. The spawner is removed last,
    // since the loop still reads its list.
    auto& spawner = Need(As<TileModifierUnitSpawnerComponent>(modifier.CustomData));
    for (const auto& handle : spawner.TileModifiers)
        if (TileModifierUnitComponent* unit = handle.TryGet())
            unit->MarkedToDestroy = true;
    modifier.Entity.RemoveComponent<TileModifierUnitSpawnerComponent>();
}

TileSide SpawnTileModifierUnitModifierSpecification::GetEnemyTileSide(const ModifierComponent& modifierComponent)
{
    return Opposite(Need(Need(modifierComponent.Instigator).Team).TileSide);
}

void SpawnTileModifierUnitModifierSpecification::SetInstigatorTile(
    ModifierComponent& modifierComponent, BoardTile* tile)
{
    // Instigator must not be null here; OnCreate returns earlier if the instigator is lost.
    if (!modifierComponent.Instigator->IsAttackActor())
        throw InvalidCastException("Only champions, heroes and artifacts have a place on the board.");

    // A champion stands on its Tile, so Tile must not change. For heroes and artifacts, Tile is usually the tile at
    // which they aim.
    if (!Is<ChampionComponent>(modifierComponent.Instigator))
        modifierComponent.Instigator->Tile = tile;
}

void SpawnTileModifierUnitModifierSpecification::SpawnUnit(
    ModifierComponent& modifier, EntityFactory& entityFactory, BoardTile& tile) const
{
    TileModifierUnitComponent& unit = entityFactory.CreateTileModifierUnit(
        TileModifierId, Need(TileModifierUnitSpecification), modifier.Instigator, tile);
    // Remembers the unit, because OnDestroy finds the units to remove through this list alone.
    Need(As<TileModifierUnitSpawnerComponent>(modifier.CustomData)).TileModifiers.emplace_back(&unit);
}

void ResurrectModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    // Stasis follows the state: it is added from the first pre-update after OnUpdate has switched
    // to Resurrecting.
    ChampionStatus& status = modifier.ChampionReceiver().Status;
    status.AddEffect(StatusEffects::Resurrect);
    if (StateOf(modifier) == ResurrectState::Resurrecting)
        status.AddEffect(StatusEffects::Stasis);
}

void ResurrectModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    // Adds one tick's part of the regained health. With a maximum of 1000, HealthAfterResurrection
    // = 0.5, a duration of 2 seconds and a tick of 0.1 seconds, the step is 0.05 and one call adds
    // 25. The clamp keeps the health between zero and the maximum.
    const auto heal = [&]
    {
        const Fix maxHealth = champion.Status.MaxHealth;
        const Fix step = systemData.FixedDeltaTime / Fix(Duration);
        champion.Health =
            FixMath::Clamp(champion.Health + HealthAfterResurrection * maxHealth * step, Fix::Zero, maxHealth);
    };

    ResurrectState& state = StateOf(modifier);
    // The state allows this once per modifier: nothing here sets it back to StillAlive, so a
    // second fatal loss of health does not start another resurrection.
    if (state == ResurrectState::StillAlive && champion.Health <= Fix(SingleFix::Epsilon))
    {
        heal();
        state = ResurrectState::Resurrecting;
        modifier.UpdateMarks();
        entityFactory.CreateChampionResurrectEvent(champion);
    }

    // While the champion lives, the modifier's time stands still and its lifetime is refilled on
    // each tick. The resurrection therefore always begins with the full duration, however long the
    // modifier waited.
    modifier.HasTimeStopped = state == ResurrectState::StillAlive;
    if (modifier.HasTimeStopped)
        modifier.RemainingLifetime = Duration;
    else
        heal(); // The first tick of the resurrection heals twice.
}

void ResurrectModifierSpecification::OnCreate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    modifier.CustomData = &modifier.Entity.AddOrGetComponent<ResurrectComponent>();
}

bool ResurrectModifierSpecification::IsSteady(const ModifierComponent& modifier) const
{
    // The null check must come first, because StateOf needs the component that OnCreate attaches.
    // Before that, the modifier counts as steady.
    return !modifier.CustomData || StateOf(modifier) == ResurrectState::StillAlive;
}

void ResurrectModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    // A champion that is dead at the end gets neither the shorter cooldown nor the final
    // modifiers.
    if (champion.IsDead())
        return;

    champion.Status.RemoveEffect(StatusEffects::Stasis);
    champion.RemainingAttackCooldownInSeconds = Fix::_0_25;
    entityFactory.CreateModifiers(&champion, &champion, ModifiersAppliedOnEndResurrect);
}

void ReplaceChampionModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    if (champion.IsDead())
    {
        // A dead champion is not replaced. Otherwise, a deadly hit would create a new champion.
        modifier.Destroy(systemData, entityFactory);
        // CustomData is still unset here. OnDestroy copes with that, because it returns for a dead
        // receiver before it reads CustomData.
        return;
    }

    ReplaceChampionComponent& replaced = modifier.Entity.AddOrGetComponent<ReplaceChampionComponent>();
    // Id and specification are saved before the exchange, since OnDestroy builds the returning
    // champion from them. That champion is a new entity, not the old one brought back.
    replaced.ReplacedChampionId = champion.Id;
    replaced.ReplacedChampionSpecification = champion.Specification;
    modifier.CustomData = &replaced;

    ChampionComponent& replacement = ReplaceChampion(modifier, entityFactory, champion, UnitId, Need(UnitToSpawn));
    // The modifier moves over to the replacement, so that OnDestroy finds it as the receiver and
    // can exchange it in turn.
    modifier.Instigator = &replacement;
    modifier.SetReceiver(&replacement);
}

void ReplaceChampionModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    ChampionComponent& replacement = modifier.ChampionReceiver();
    // If the replacement has died, the former champion does not return.
    if (replacement.IsDead())
        return;

    const auto& replaced = Need(As<ReplaceChampionComponent>(modifier.CustomData));
    ReplaceChampion(
        modifier, entityFactory, replacement, replaced.ReplacedChampionId, *replaced.ReplacedChampionSpecification);
}

// Serves both directions: OnCreate puts in the replacement and OnDestroy puts back the former
// specification. The new champion takes over place, direction, base team and level, but health is
// not copied here.
ChampionComponent& ReplaceChampionModifierSpecification::ReplaceChampion(ModifierComponent& modifierComponent,
    EntityFactory& entityFactory, ChampionComponent& championToReplace, const std::string& newId,
    const ChampionSpecification& newSpecification)
{
    BoardTile& tile = *championToReplace.Tile;
    // Another champion may have taken the tile while this champion was carried away.
    const bool isOwnTile = tile.EntityInside == championToReplace.Entity;
    if (isOwnTile)
        tile.Clear(); // so that the new champion gets this tile

    ChampionComponent& champion = entityFactory.CreateChampion(tile.X, tile.Y, championToReplace.Transform->Forward,
        championToReplace.BaseTeam, newId, newSpecification, championToReplace.Level().AsInt(),
        modifierComponent.Instigator);
    championToReplace.Replaced = true;
    DelayStart(champion);
    entityFactory.CreateChampionSpawnEvent(champion);
    return champion;
}

void SpecificationSwitchModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (!NewSpecification)
        throw ArgumentException("NewSpecification is not set!");
    CheckLifetime(ModifierLifetime::OneTime,
        "SpecificationSwitch modifier should only be used with OneTime lifetime! Temporary specification replacement "
        "is not supported with this modifier.");

    ChampionComponent& champion = modifier.ChampionReceiver();
    // Must be read before the level and status are reset below, since these change the maximum
    // health. For example, 300 of 1200 gives 0.25; with a new maximum of 2000 the champion ends up
    // with 500.
    const Fix healthShare = GetShare(champion.Health, champion.Status.MaxHealth);
    const Entity& entity = champion.Entity;
    entity.AddOrGetComponent<MovementComponent>().Speed = NewSpecification->Speed;
    champion.Specification = NewSpecification;
    // The level number stays the same. The call comes after the new specification is set and
    // before BaseStatus is copied into Status, so that the reset uses values for the new
    // specification.
    champion.SetChampionLevel(champion.Level().AsInt());
    champion.Status.ResetTo(champion.BaseStatus);
    systemData.Lull.NoteChange();
    champion.Health = healthShare * champion.Status.MaxHealth;

    // The existing attack component is kept and pointed at the new specification, so the entity
    // itself stays the same throughout the switch.
    AttackComponent& attack = entity.GetComponent<AttackComponent>();
    attack.Specification = NewSpecification->AttackSpecification;
    attack.Instigator = &champion;
    attack.TimerInSeconds = -1;
    if (NewSpecification->IsMinion)
        entity.AddOrGetComponent<MinionComponent>().IsSummon = NewSpecification->IsSummon;
    entityFactory.CreateAbility(NewSpecification->SpecialAbilitySpecification, champion);
}

void TransfigureModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    entityFactory.CreateChampionTransfigureEvent(modifier.ChampionReceiver());
}

void GrowModifierSpecification::OnPreUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    modifier.ChampionReceiver().Status.AddEffect(StatusEffects::Grow);
}

void GrowModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    // If the champion already has the effect, a further Grow modifier adds neither a second event
    // nor a second attack modifier. The effect itself comes from OnPreUpdate, not from here.
    if (champion.Status.HasEffect(StatusEffects::Grow))
        return;

    entityFactory.CreateChampionGrowEvent(champion, /*activated=*/true);
    if (AttackModifier)
        entityFactory.CreateModifier(modifier.Instigator, &champion, AttackModifier);
}

void GrowModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    entityFactory.CreateChampionGrowEvent(modifier.ChampionReceiver(), /*activated=*/false);
}

}
