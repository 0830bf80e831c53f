#include "Tovrask.Bravadon.Simulation/Components/Actors.h"

#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

namespace Tovrask::Bravadon::Simulation
{
int32_t ChampionStatus::GetVerificationHash(const TeamComponent* team) const
{
    return HashWith(0, MaxHealth, MaxMana, Attack, team, Defense, AttackRatePerSecond, CriticalHitChancePercentage,
        CriticalHitDamageBoostPercentage, HitChancePercentage, DodgeChancePercentage, AccuracyChancePercentage,
        HealingReceivedDebuff, HealingReceivedBoost, HealingDonePercentage, HealDamageDonePercentage,
        HealDamageReceivedPercentage, HealingReceivedPercentage(), DropEnemyDefensePercentage,
        ManaRegenerationBonusPercentage, Speed, AttackRange, CurrentEffects, VisibleEffects, CurrentEffectImmunities);
}

void TeamComponent::OnReset()
{
    TeamId.clear();
    MaxHealth = CurrentHealth = Fix::Zero;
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
    Interpolation = 50;
}

int32_t TransformComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Position, Forward, Interpolation, IsEnabled);
}

int32_t MovementComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Enabled(), Speed, InitialDelay);
}

void ChampionStatisticsComponent::OnReset()
{
    TotalDamageDealt = AutoAttackDamage = AbilityDamage = 0;
    ReceivedDamage = ReceivedAbilityDamage = HealingDone = 0;
}

int32_t ChampionStatisticsComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), TotalDamageDealt, AutoAttackDamage, AbilityDamage,
        ReceivedDamage, ReceivedAbilityDamage, HealingDone);
}

void HeroStatisticsComponent::OnReset() { TotalDamageDealt = HealingDone = 0; }

int32_t HeroStatisticsComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), TotalDamageDealt, HealingDone);
}

int32_t ModifierActorDataComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Id, TargetEnemy, Level(), HasValidEnemy(), Team);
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
    Replaced = HasChampionArtifact = WasKilled = false;
    AttackCount = AbilityActivationCount = 0;
    PassiveModifiers.clear();
    ClearEnemy();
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

void ArtifactComponent::OnReset()
{
    Id.clear();
    Team = nullptr;
    ArtifactTier = nullptr;
    ArtifactSpecification = nullptr;
    Tile = nullptr;
    IsActive = false;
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
    TimerInSeconds = -1;
}

int32_t AttackComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Instigator, TimerInSeconds, OneTimeOnly);
}

void ActiveAbilityComponent::OnReset()
{
    Cooldown = Lifetime = HoldAttackTimer = Fix::Zero;
    AbilitySpecification = nullptr;
    Instigator = nullptr;
}

int32_t ActiveAbilityComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), Cooldown, Instigator, Lifetime, HoldAttackTimer);
}

int32_t MinionComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), IsSummon);
}
}
