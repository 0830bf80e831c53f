#include "Tovrask.Bravadon.Simulation/Components/Actors.h"

#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

[[noreturn]] void ThrowNoAttacker(const ModifierActorDataComponent& actor)
{
    throw Base::InvalidCastException(Base::NameOf(typeid(actor)) + " cannot attack and has no place on the board.");
}

}

int32_t ChampionStatus::GetVerificationHash(const TeamComponent* team) const
{
    return HashWith(/*hash=*/0, MaxHealth, MaxMana, Attack, team, Defense, AttackRatePerSecond,
        CriticalHitChancePercentage, CriticalHitDamageBoostPercentage, HitChancePercentage, DodgeChancePercentage,
        AccuracyChancePercentage, HealingReceivedDebuff, HealingReceivedBoost, HealingDonePercentage,
        HealDamageDonePercentage, HealDamageReceivedPercentage, HealingReceivedPercentage(), DropEnemyDefensePercentage,
        ManaRegenerationBonusPercentage, Speed, AttackRange, CurrentEffects, VisibleEffects, CurrentEffectImmunities);
}

void TeamComponent::OnReset()
{
    TeamId.clear();
    MaxHealth = CurrentHealth = Fix::Zero;
    // AliveBaseTeamChampionsCounter needs no reset. A team exists as long as its battle, so no other team gets the
    // value.
    TotalChampionsCounter = AliveMinionsCounter = AliveChampionsCounter = 0;
    TileSide = Simulation::TileSide::Bottom;
}

int32_t TeamComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), TeamId, MaxHealth, CurrentHealth, AliveChampionsCounter,
        AliveBaseTeamChampionsCounter, TotalChampionsCounter, AliveMinionsCounter, TileSide, ChampionsAlivePercentage(),
        BaseTeamChampionAlivePercentage());
}

void TransformComponent::OnReset()
{
    Position = Forward = FixVec2::Zero;
    IsEnabled = true;
    Interpolation = UsualInterpolation;
}

int32_t TransformComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Position, Forward, Interpolation, IsEnabled);
}

int32_t MovementComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Enabled(), Speed, InitialDelay);
}

bool ModifierActorDataComponent::IsAttackActor() const
{
    return Is<ChampionComponent>(this) || Is<HeroComponent>(this) || Is<ArtifactComponent>(this);
}

FixVec2 ModifierActorDataComponent::Position() const { ThrowNoAttacker(*this); }

Fix ModifierActorDataComponent::AttackDamage() const { ThrowNoAttacker(*this); }

Fix ModifierActorDataComponent::AttackDamageBase() const { ThrowNoAttacker(*this); }

int32_t ModifierActorDataComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Id, TargetEnemy, Level(), HasValidEnemy(), Team);
}

bool ChampionComponent::IsMinion() const { return Specification->IsMinion; }

bool ChampionComponent::IsSummon() const { return SummonerChampion || Specification->IsSummon; }

bool ChampionComponent::IsOfType(const SynergyBase& synergyBase) const { return Specification->IsOfType(synergyBase); }

// Resets the whole base status, because this function is also called when the champion gets a new specification.
void ChampionComponent::SetChampionLevel(int newLevel)
{
    SetLevel(newLevel);
    BaseStatus.Attack = Specification->GetLeveledAttack(newLevel);
    BaseStatus.Defense = Specification->Defense;
    BaseStatus.AttackRatePerSecond = Specification->AttackRatePerSecond;
    BaseStatus.MaxHealth = Specification->GetLeveledHealth(newLevel);
    BaseStatus.MaxMana = Specification->MaxMana;
    BaseStatus.CriticalHitChancePercentage = Specification->CriticalHitChancePercentage;
    BaseStatus.CriticalHitDamageBoostPercentage = 100;
    BaseStatus.DodgeChancePercentage = Specification->DodgeChancePercentage;
    BaseStatus.HitChancePercentage = Specification->HitChancePercentage;
    BaseStatus.HealingReceivedBoost = BaseStatus.HealingReceivedDebuff = Fix::Zero;
    BaseStatus.AccuracyChancePercentage = 100;
    BaseStatus.HealingDonePercentage = 100;
    BaseStatus.DropEnemyDefensePercentage = Specification->DropEnemyDefensePercentage;
    BaseStatus.Speed = Specification->Speed;
    BaseStatus.AttackSpecification = Specification->AttackSpecification;
    BaseStatus.AttackRange = Specification->AttackRange;
    BaseStatus.CurrentEffects = StatusEffects::None;
}

void ChampionComponent::AdjustStats(const StatsAdjustments* statsAdjustments)
{
    if (!statsAdjustments)
        return;

    AdjustAttackStats(statsAdjustments->AttackPercentage);
    AdjustAttackRateStats(statsAdjustments->AttackSpeedPercentage);
    AdjustDefenseStats(statsAdjustments->DefensePercentage);
    AdjustMaxHealthStats(statsAdjustments->HealthPercentage);
}

void ChampionComponent::AdjustAttackStats(int percentage)
{
    BaseStatus.Attack = FixedPoint::MultiplyByPercentage(BaseStatus.Attack, percentage);
}

void ChampionComponent::AdjustAttackRateStats(int percentage)
{
    BaseStatus.AttackRatePerSecond = FixedPoint::MultiplyByPercentage(BaseStatus.AttackRatePerSecond, percentage);
}

void ChampionComponent::AdjustDefenseStats(int percentage)
{
    BaseStatus.Defense = FixedPoint::MultiplyByPercentage(BaseStatus.Defense, percentage);
}

void ChampionComponent::AdjustMaxHealthStats(int percentage)
{
    BaseStatus.MaxHealth = FixedPoint::MultiplyByPercentage(BaseStatus.MaxHealth, percentage);
}

void ChampionComponent::Kill() { WasKilled = WasKilled || IsDead(); }

bool ChampionComponent::CanMove() const
{
    using enum StatusEffects;
    return !Status.HasOneOf(Stun | Stasis | Knockup | Root | Freeze | HoldMovements);
}

bool ChampionComponent::IsHoldingAttack() const
{
    const ActiveAbilityComponent* ability = GetActiveAbility();
    return ability && ability->ShouldHoldAttack();
}

bool ChampionComponent::CanTakeDamage() const
{
    return !Status.HasOneOf(StatusEffects::Invulnerable | StatusEffects::Stasis);
}

bool ChampionComponent::CanGainMana() const { return !Status.HasEffect(StatusEffects::Freeze); }

bool ChampionComponent::CanGainHealth() const { return !Status.HasEffect(StatusEffects::BlockHealing); }

bool ChampionComponent::CanActivateAbility() const
{
    return !IsDead() && CanAttack() && !Status.HasOneOf(StatusEffects::Knockup | StatusEffects::Knockback);
}

Fix ChampionComponent::GetAttackCooldown() const
{
    return Fix::One / (HasAttackRate() ? Status : BaseStatus).AttackRatePerSecond;
}

Fix ChampionComponent::GetAttackDelay() const
{
    return FixMath::Min(GetAttackCooldown(), Specification->AttackSpecification->Delay);
}

bool ChampionComponent::HasManaAbility() const
{
    return Specification && IsKind(Specification->SpecialAbilitySpecification, AbilityKind::Active);
}

bool ChampionComponent::HasActiveAbilityRunning() const
{
    const ActiveAbilityComponent* ability = GetActiveAbility();
    return ability && ability->Lifetime > Fix::Zero;
}

const ActiveAbilityComponent* ChampionComponent::GetActiveAbility() const
{
    return HasManaAbility() ? Entity.TryGetComponent<ActiveAbilityComponent>() : nullptr;
}

void ChampionComponent::AssignEnemy(ChampionComponent* newEnemy)
{
    IsTargetLocked = false;
    TargetEnemy = newEnemy && newEnemy->Entity.IsValidAndAlive() ? newEnemy : nullptr;
}

void ChampionComponent::OnReset()
{
    Specification = nullptr;
    Tile = nullptr;
    Team = nullptr;
    Transform = nullptr;
    Pathfinding = nullptr;
    Id.clear();
    SummonerChampion = nullptr;
    Replaced = HasChampionArtifact = WasKilled = MayOwnRules = false;
    AttackCount = AbilityActivationCount = 0;
    PassiveModifiers.clear();
    ClearEnemy();
    // AttacksReceivedCount keeps its value, so the next champion that uses this component continues the count. Stored
    // battles depend on this. EntityFactory::CreateChampion sets all other members.
}

int32_t ChampionComponent::GetVerificationHash() const
{
    const int32_t statuses = HashWith(ModifierActorDataComponent::GetVerificationHash(), Health, Mana, IsTargetLocked,
        CanReachEnemy, RemainingAttackCooldownInSeconds, Position(), AttackDamage(), AttackDamageBase(),
        Status.GetVerificationHash(Team), BaseStatus.GetVerificationHash(BaseTeam));
    return HashWith(statuses, Team, BaseTeam, Tile, Transform, Pathfinding, Statistics, SummonerChampion, Level(),
        Specification && Specification->IsMinion, IsSummon(), HasChampionArtifact, WasKilled, Replaced, AttackCount,
        AbilityActivationCount, AttacksReceivedCount);
}

void HeroComponent::SetHeroLevel(int newLevel)
{
    BaseStatus.Level = newLevel;
    BaseStatus.Attack = Specification->GetLeveledAttack(newLevel);
    BaseStatus.MaxHealth = Specification->GetMaxHealth(newLevel);
}

void HeroComponent::OnReset()
{
    Specification = nullptr;
    Team = nullptr;
    Tile = nullptr;
    Transform = nullptr;
    PassiveModifiers.clear();
}

int32_t HeroComponent::GetVerificationHash() const
{
    return HashWith(ModifierActorDataComponent::GetVerificationHash(), Team, Transform, Statistics, Health, Position(),
        Tile, ModifiedStatus.Attack, BaseStatus.Attack, TileSide, Level(), ModifiedStatus.InitialLevel);
}

bool ArtifactComponent::IsReceiverValid(const ModifierActorDataComponent* candidate) const
{
    const auto* champion = TryAs<ChampionComponent>(candidate);
    if (!champion)
        return true; // The following rules are only about champions.
    if (champion->IsMinion())
        return false; // Artifacts never affect minions.

    // A champion can have only one artifact of the kind Champion.
    return !champion->HasChampionArtifact || !IsKind(ArtifactSpecification->ArtifactType, ArtifactKind::Champion);
}

void ArtifactComponent::OnReset()
{
    Id.clear();
    Team = nullptr;
    ArtifactTier = nullptr;
    ArtifactSpecification = nullptr;
    Tile = nullptr;
    IsActive = false;
    PassiveModifiers.clear();
}

int32_t ArtifactComponent::GetVerificationHash() const
{
    return HashWith(ModifierActorDataComponent::GetVerificationHash(), Level(), Team, Position(), AttackDamage(),
        AttackDamageBase(), IsActive, Tile);
}

int32_t SynergyComponent::GetVerificationHash() const
{
    return HashWith(ModifierActorDataComponent::GetVerificationHash(), Level(), Team);
}

void BattleModifierComponent::OnReset()
{
    Amount = level = Fix::Zero;
    Team = nullptr;
    TargetOrigin = nullptr;
    Specification = nullptr;
}

int32_t BattleModifierComponent::GetVerificationHash() const
{
    return HashWith(ModifierActorDataComponent::GetVerificationHash(), Level(), Amount, Team);
}

void AttackComponent::OnReset()
{
    OneTimeOnly = false;
    Specification = nullptr;
    Instigator = nullptr;
    InstigatorEntity = {};
    TimerInSeconds = -1; // no attack
}

int32_t AttackComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Instigator, TimerInSeconds, OneTimeOnly);
}

bool ActiveAbilityComponent::CanTriggerAbility() const
{
    const bool isManaFull = Instigator->Status.MaxMana - Instigator->Mana <= Fix::_0_5; // Half a point may be missing.
    const bool isRunning = Lifetime > Fix::Zero;
    return isManaFull && Cooldown <= Fix::Zero && !isRunning && Instigator->HasValidEnemy();
}

void SummonerComponent::RemoveObsoleteMinions()
{
    std::erase_if(ChildMinions,
        [](const ComponentHandle<ChampionComponent>& minion) { return !minion.TryGet() || minion.TryGet()->IsDead(); });
}

}
