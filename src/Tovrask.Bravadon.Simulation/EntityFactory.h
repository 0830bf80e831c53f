#pragma once

#include "Tovrask.Bravadon.Simulation/Damage.h"
#include "Tovrask.Bravadon.Simulation/Ecs.h"

namespace Tovrask::Bravadon::Simulation
{

enum class EventTag;
struct AbilitySpecification;
struct ArtifactSpecification;
struct ArtifactTier;
struct AttackSpecification;
struct BattleModifierSpecification;
struct BoardSpecification;
struct ChampionSpecification;
struct HeroSpecification;
struct IConfigurableAsset;
struct LogicalModifierSpecification;
struct ProjectileSpecification;
struct StatsAdjustments;
struct SynergyBase;
struct SynergyData;
struct TileModifierUnitSpecification;

// Creates all entities of a battle.
class EntityFactory
{
public:
    EntityFactory(SimulationSystemData& simulationData, SimulationSignals& signals);

    Entity CreateEntity();
    template<Component T>
    T& CreateEntityWithSingleComponent()
    {
        return CreateEntity().AddOrGetComponent<T>();
    }

    // ---- The board, the teams and their armies ----

    BoardComponent& CreateBoard(const BoardSpecification& boardSpecification, const std::string& boardId);
    TeamComponent& CreateTeam(const std::string& teamId, TileSide teamSide);
    HeroComponent& CreateHero(const std::string& id, const HeroSpecification& specification, TeamComponent& team,
        int level, int initialLevel, TileSide tileSide);
    // If the tile does not exist or is occupied, the first free tile near it is used.
    ChampionComponent& CreateChampion(int positionX, int positionY, FixVec2 forward, TeamComponent* team,
        const std::string& id, const ChampionSpecification& championSpecification, int level,
        const StatsAdjustments* statsAdjustments = nullptr);
    // Creates a champion that an effect of the instigator brings into the battle.
    ChampionComponent& CreateChampion(int positionX, int positionY, FixVec2 forward, TeamComponent* team,
        const std::string& id, const ChampionSpecification& championSpecification, int level,
        ModifierActorDataComponent* instigator);
    ArtifactComponent& CreateArtifact(TeamComponent& team, const ArtifactTier& artifactTier,
        const ArtifactSpecification& artifactSpecification, const std::string& artifactId);
    BattleModifierComponent& CreateBattleModifier(const BattleModifierSpecification& specification, TeamComponent& team,
        int amount, const SynergyBase* targetOrigin);

    // ---- For the simulation itself ----

    SynergyComponent& CreateSynergy(const SynergyData& synergyData, TeamComponent& team);
    void CreateAbility(const AbilitySpecification* abilitySpecification, ChampionComponent& champion);
    LogicalModifierComponent& CreateLogicalModifier(ModifierActorDataComponent* instigator,
        const IConfigurableAsset* configSource, const LogicalModifierSpecification& logicalModifierSpecification);
    // If the instigator is an artifact, the new entity is marked as created by this artifact. Otherwise, nothing
    // happens.
    void SetupArtifactEntity(ModifierActorDataComponent* instigator, const Entity& newEntity);

    // Creates a modifier, which may start after a delay. Until then, the entity has no ModifierComponent.
    Entity CreateModifier(ModifierActorDataComponent* instigator, ModifierActorDataComponent* target,
        const ModifierSpecificationBase* modifierSpecification);
    void CreateModifierImmediate(const Entity& modifierEntity, ModifierActorDataComponent* instigator,
        ModifierActorDataComponent* target, const ModifierSpecificationBase& modifierSpecification);
    void CreateModifiers(ModifierActorDataComponent* instigator, ModifierActorDataComponent* target,
        const DamageHit::ModifierList& modifierSpecifications);

    void CreateDelayDamage(const DamageHit& damageHit);
    void CreateInstantAttack(ModifierActorDataComponent* instigator, const AttackSpecification& attackSpecification);

    ProjectileComponent& CreateProjectile(const DamageHit& damageHit, FixVec2 position,
        ChampionComponent& targetChampion, const ProjectileSpecification& projectileSpecification);
    ProjectileComponent& CreateProjectile(const DamageHit& damageHit, FixVec2 position, FixVec2 direction,
        ChampionComponent& targetChampion, const ProjectileSpecification& projectileSpecification);
    ProjectileComponent& CreateProjectileWithTargetPosition(const Damage& damage, FixVec2 position,
        FixVec2 targetPosition, const ProjectileSpecification& projectileSpecification);

    TileModifierUnitComponent& CreateTileModifierUnit(const std::string& tileDamageId,
        const TileModifierUnitSpecification& tileModifierUnitSpecification, ModifierActorDataComponent* instigator,
        BoardTile& tile);

    // ---- Events of one frame ----

    void CreateAbilityActivatedEvent(ChampionComponent& instigator, ChampionComponent* targetEnemy);
    void CreateAbilityDeactivatedEvent(ChampionComponent& instigator);
    void CreateArtifactActivatedEvent(ArtifactComponent& artifactComponent);
    void CreateArtifactDeactivatedEvent(ArtifactComponent& artifactComponent);
    void CreateArtifactAppliedEvent(ArtifactComponent& instigator, ModifierActorDataComponent* target);
    void CreateAttackEvent(ModifierActorDataComponent* instigator, ModifierActorDataComponent* receiver,
        const AttackSpecification& attackSpecification);
    void CreateBattleEndEvent();
    void CreateBattleStartEvent();
    void CreateChainAttackEvent(
        ModifierActorDataComponent* instigator, ChampionComponent* enemyTarget, ChampionComponent* chainAttackReceiver);
    void CreateChampionAttackEvent(ChampionComponent& instigator, ChampionComponent* target);
    void CreateChampionBounceEvent(ChampionComponent& instigator, FixVec2 direction);
    void CreateChampionCreatedEvent(ChampionComponent& champion); // First raises the signal OnChampionCreated.
    void CreateDamageEvent(const Damage& damage, ModifierActorDataComponent* instigator, ChampionComponent& target);
    void CreateChampionDieEvent(ChampionComponent& instigator);
    void CreateChampionEnrageEvent(ChampionComponent& target);
    void CreateChampionExplodedEvent(ChampionComponent& target);
    void CreateChampionGrowEvent(ChampionComponent& instigator, bool activated);
    // Creates the event, and then raises the signal OnJump.
    void CreateChampionJumpEvent(ChampionComponent& instigator, BoardTile& targetTile);
    void CreateChampionKnockbackEvent(ChampionComponent& instigator);
    void CreateChampionKnockupEvent(ChampionComponent& instigator);
    void CreateMindControlEvent(ChampionComponent& instigator, ChampionComponent& enemyTarget);
    void CreateChampionResurrectEvent(ChampionComponent& instigator);
    void CreateChampionSpawnEvent(ChampionComponent& target);
    void CreateChampionTransfigureEvent(ChampionComponent& instigator);
    void CreateChampionUndyingEvent(ChampionComponent& target);
    void CreateChargeEndEvent(ChampionComponent& instigator);
    void CreateDamageBlockedEvent(ModifierActorDataComponent* instigator, ChampionComponent& target, Fix amount);
    void CreateTagEvent(
        ModifierActorDataComponent* instigator, ModifierActorDataComponent* receiver, EventTag eventTag);
    void CreateHealthGainEvent(
        ModifierActorDataComponent* instigator, ChampionComponent& target, Fix oldAmount, Fix newAmount);
    void CreateHeroAbilityActivatedEvent(HeroComponent& heroComponent);
    void CreateHeroAbilityEndedEvent(HeroComponent& hero);
    void CreateHeroLookAtEvent(HeroComponent& hero, ChampionComponent& target);
    void CreateHeroTargetEvent(HeroComponent& hero, ChampionComponent& target);
    void CreateHookLaunchEvent(ChampionComponent& instigator, const HookComponent& component);
    void CreateInstantAttackEvent(ModifierActorDataComponent* instigator);
    void CreateManaGainEvent(ChampionComponent& championComponent, Fix oldAmount, Fix newAmount);
    void CreateProjectileHitEvent(ProjectileComponent& projectileComponent, ChampionComponent* hitTarget);
    void CreateProjectileStartDestructionDelayEvent(ProjectileComponent& projectileComponent, Fix destructionDelay);
    void CreateTeleportEvent(ModifierActorDataComponent* instigator, BoardTile& position);
    void CreateTileAttackEvent(ModifierActorDataComponent* instigator, BoardTile& position);

private:
    template<class Event, class... Values>
    void CreateEvent(const Values&... values);
    void CreateLogicalModifiers(ModifierActorDataComponent* instigator, const IConfigurableAsset* configSource,
        const std::vector<const LogicalModifierSpecification*>& specifications);
    void CreateDelayedModifier(const Entity& modifierEntity, ModifierActorDataComponent* instigator,
        ModifierActorDataComponent* target, const ModifierSpecificationBase& modifierSpecification);
    ProjectileComponent& CreateProjectileInstance(const DamageHit& damageHit, FixVec2 position, FixVec2 direction,
        const ProjectileSpecification& projectileSpecification);

    SimulationSystemData& simulationData;
    SimulationSignals& signals;
};

}
