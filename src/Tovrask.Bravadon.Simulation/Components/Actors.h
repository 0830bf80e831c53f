#pragma once

#include "Tovrask.Bravadon.Simulation/ChampionStatus.h"
#include "Tovrask.Bravadon.Simulation/Components/Board.h"
#include "Tovrask.Bravadon.Simulation/Components/ComponentOf.h"

namespace Tovrask::Bravadon::Simulation
{

struct ActiveAbilitySpecification;
struct ArtifactSpecification;
struct ArtifactTier;
struct BattleModifierSpecification;
struct ChampionSpecification;
struct HeroSpecification;
struct LogicalModifierSpecification;
struct AbilitySpecification;
struct StatsAdjustments;
struct SynergyBase;
struct SynergySpecification;
struct SynergyTier;

// One of the two teams in a battle. The game-mode system recalculates the team's health and counters at every tick, at
// every hit, and when a champion dies.
struct TeamComponent final : DataComponent
{
    std::string TeamId;
    Fix MaxHealth;
    Fix CurrentHealth;
    int AliveChampionsCounter = 0;
    int AliveBaseTeamChampionsCounter = 0;
    int TotalChampionsCounter = 0;
    int AliveMinionsCounter = 0;
    Simulation::TileSide TileSide = Simulation::TileSide::Bottom;

    // The next two functions return a value from 0 to 1.
    Fix ChampionsAlivePercentage() const { return Fix::Ratio(AliveChampionsCounter, TotalChampionsCounter); }
    Fix BaseTeamChampionAlivePercentage() const
    {
        return Fix::Ratio(AliveBaseTeamChampionsCounter, TotalChampionsCounter);
    }
    bool IsTeamMember(const ModifierActorDataComponent& actor) const;

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

struct TransformComponent final : DataComponent
{
    FixVec2 Position;
    FixVec2 Forward;
    static constexpr int UsualInterpolation = 50;
    Fix Interpolation = UsualInterpolation; // how fast the entity's view turns towards Forward
    bool IsEnabled = true;

    void LookAt(FixVec2 atPosition) { Forward = (atPosition - Position).Normalize(); }

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

struct MovementComponent final : DataComponent
{
    Fix InitialDelay; // seconds until the entity may move
    Fix Speed;

    bool Enabled() const { return InitialDelay <= Fix::Zero && Speed > Fix::_0_01; }

    int32_t GetVerificationHash() const override;
};

// Damage and healing since the battle began, in whole health points.
struct ChampionStatisticsComponent final : ComponentOf<ChampionStatisticsComponent>
{
    int64_t TotalDamageDealt = 0;
    int64_t AutoAttackDamage = 0;
    int64_t AbilityDamage = 0;
    int64_t ReceivedDamage = 0;
    int64_t ReceivedAbilityDamage = 0;
    int64_t HealingDone = 0;

    auto Members()
    {
        return std::tie(
            TotalDamageDealt, AutoAttackDamage, AbilityDamage, ReceivedDamage, ReceivedAbilityDamage, HealingDone);
    }
};

struct HeroStatisticsComponent final : ComponentOf<HeroStatisticsComponent>
{
    int64_t TotalDamageDealt = 0;
    int64_t HealingDone = 0;

    auto Members() { return std::tie(TotalDamageDealt, HealingDone); }
};

// An actor can give or receive modifiers. It is a champion, a hero, an artifact, a synergy or a battle modifier.
// Is<ChampionComponent>(actor) checks the kind, As<ChampionComponent>(actor) returns the champion.
struct ModifierActorDataComponent : DataComponent
{
    std::string Id;
    ChampionComponent* TargetEnemy = nullptr;
    BoardTile* Tile = nullptr; // only for champions, heroes and artifacts
    TeamComponent* Team = nullptr;
    std::vector<const LogicalModifierSpecification*> PassiveModifiers; // applied passive rules; each applies only once

    Fix Level() const; // Heroes may have fractions of a level.
    void SetLevel(Fix newLevel) { level = newLevel; }

    bool IsDead() const;
    bool AreEnemies(const ModifierActorDataComponent& other) const { return Team != other.Team; }
    // A valid enemy is on the other side, alive, and neither in stealth nor in stasis.
    bool HasValidEnemy() const;
    virtual void AssignEnemy(ChampionComponent* newEnemy) { TargetEnemy = newEnemy; }
    void ClearEnemy() { AssignEnemy(nullptr); }

    // True for champions, heroes and artifacts. For other actors, the three functions below throw.
    bool IsAttackActor() const;
    virtual FixVec2 Position() const;
    virtual Fix AttackDamage() const;
    virtual Fix AttackDamageBase() const;

    int32_t GetVerificationHash() const override;

protected:
    ModifierActorDataComponent() { PassiveModifiers.reserve(16); }
    ~ModifierActorDataComponent() = default;

    Fix level;
};

struct ChampionComponent final : ModifierActorDataComponent
{
    // The members that systems read at every tick come first, so that they are close together in memory.
    Fix Health;
    bool Replaced = false;    // Another champion took its place, so this one counts as dead.
    bool WasKilled = false;   // Its death has been handled.
    bool MayOwnRules = false; // true if rules may have to be removed when the champion dies; left out of frame hashes
    bool IsTargetLocked = false; // The champion keeps its current enemy.
    bool CanReachEnemy = false;
    bool HasChampionArtifact = false;
    Fix RemainingAttackCooldownInSeconds;
    // the team that the champion was created for; during mind control, Team is set to another team at every tick
    TeamComponent* BaseTeam = nullptr;
    const ChampionSpecification* Specification = nullptr;
    TransformComponent* Transform = nullptr;
    PathComponent* Pathfinding = nullptr;
    ChampionStatus Status;
    ChampionStatus BaseStatus;
    Fix Mana;
    ChampionStatisticsComponent* Statistics = nullptr;
    ChampionComponent* SummonerChampion = nullptr;
    int AttackCount = 0;
    int AbilityActivationCount = 0;
    int AttacksReceivedCount = 0;

    bool IsMinion() const;
    bool IsSummon() const;
    bool IsOfType(const SynergyBase& synergyBase) const;

    void SetChampionLevel(int level);
    void AdjustStats(const StatsAdjustments* statsAdjustments);
    void AdjustAttackStats(int percentage);
    void AdjustAttackRateStats(int percentage);
    void AdjustDefenseStats(int percentage);
    void AdjustMaxHealthStats(int percentage);
    void ResetStatus()
    {
        Status.ResetTo(BaseStatus);
        Team = BaseTeam;
    }

    bool IsDead() const { return Replaced || (Health <= Fix::Zero && !IsHeldAlive()); }
    bool IsReadyToDie() const { return !WasKilled && IsDead(); }
    void Kill();

    bool CanMove() const;
    bool CanRotate() const { return !Status.HasEffect(StatusEffects::HoldMovements); }
    bool CanAttack() const
    {
        using enum StatusEffects;
        return !Status.HasOneOf(Stun | Stasis | Knockup | Disarm | Freeze | Fear) && !IsHoldingAttack();
    }
    // Returns false if effects have lowered the attack rate to a tenth of the base rate or less. At such a rate, the
    // cooldown after a strike could last longer than the effects.
    bool HasAttackRate() const { return Status.AttackRatePerSecond > BaseStatus.AttackRatePerSecond * Fix::_0_1; }
    bool CanTakeDamage() const;
    bool CanGainMana() const;
    bool CanGainHealth() const;
    bool CanActivateAbility() const;

    Fix GetAttackCooldown() const;
    Fix GetAttackDelay() const;
    void ResetAttackCooldown() { RemainingAttackCooldownInSeconds = GetAttackCooldown(); }

    bool HasManaAbility() const;
    bool HasActiveAbilityRunning() const;
    void HandleAbilityActivated() { ++AbilityActivationCount; }

    void AssignEnemy(ChampionComponent* newEnemy) override;
    FixVec2 Position() const override { return Transform ? Transform->Position : FixVec2::Zero; }
    Fix AttackDamage() const override { return Status.Attack; }
    Fix AttackDamageBase() const override { return BaseStatus.Attack; }

    void OnReset() override;
    int32_t GetVerificationHash() const override;

private:
    // True if an effect keeps the champion alive without health. A champion in the air dies when it lands.
    bool IsHeldAlive() const
    {
        return Status.HasOneOf(StatusEffects::Undying | StatusEffects::Resurrect | StatusEffects::Knockup);
    }
    bool IsHoldingAttack() const; // true while the champion's ability begins
    // Null if the champion's special ability is not an active one.
    const ActiveAbilityComponent* GetActiveAbility() const;
};

struct HeroStatus
{
    Fix Attack;
    Fix MaxHealth;
    Fix Level;
    Fix InitialLevel;

    void ResetTo(const HeroStatus& other) { *this = other; }
};

struct HeroComponent final : ModifierActorDataComponent
{
    const HeroSpecification* Specification = nullptr;
    TransformComponent* Transform = nullptr;
    HeroStatisticsComponent* Statistics = nullptr;
    Fix Health;
    HeroStatus ModifiedStatus;
    HeroStatus BaseStatus;
    Simulation::TileSide TileSide = Simulation::TileSide::Bottom;

    void SetHeroLevel(int level);
    void ResetStatus() { ModifiedStatus.ResetTo(BaseStatus); }
    void SetWeaponPosition(FixVec2 position) { weaponPosition = position; }

    FixVec2 Position() const override { return weaponPosition; }
    Fix AttackDamage() const override { return ModifiedStatus.Attack; }
    Fix AttackDamageBase() const override { return BaseStatus.Attack; }

    void OnReset() override;
    int32_t GetVerificationHash() const override;

private:
    FixVec2 weaponPosition;
};

struct ArtifactComponent final : ModifierActorDataComponent
{
    const Simulation::ArtifactTier* ArtifactTier = nullptr;
    const Simulation::ArtifactSpecification* ArtifactSpecification = nullptr;
    bool IsActive = false;       // true while something that the artifact created is alive
    bool WillStayActive = false; // recalculated at every tick, therefore not hashed

    // Returns false for minions. For a champion artifact, champions that already have a champion artifact are not valid
    // either.
    bool IsReceiverValid(const ModifierActorDataComponent* candidate) const;

    // As an attacker, an artifact has no damage and stands in the corner of the board.
    FixVec2 Position() const override { return FixVec2::Zero; }
    Fix AttackDamage() const override { return Fix::Zero; }
    Fix AttackDamageBase() const override { return Fix::Zero; }

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

struct SynergyComponent final : ModifierActorDataComponent
{
    const SynergyTier* TierSpecification = nullptr;
    const Simulation::SynergySpecification* SynergySpecification = nullptr;

    int32_t GetVerificationHash() const override;
};

struct BattleModifierComponent final : ModifierActorDataComponent
{
    const SynergyBase* TargetOrigin = nullptr; // the class or origin whose champions it affects, or null
    Fix Amount;
    const BattleModifierSpecification* Specification = nullptr;

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

// The attack of a champion, or a single attack that has its own entity.
struct AttackComponent final : DataComponent
{
    const AttackSpecification* Specification = nullptr;
    ModifierActorDataComponent* Instigator = nullptr;
    Simulation::Entity InstigatorEntity; // not hashed; used to check that the instigator is still the same actor
    Fix TimerInSeconds = -1;             // seconds until the strike or shot; below zero if there is no attack
    bool OneTimeOnly = false;

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

// Added to champions with an active ability.
struct ActiveAbilityComponent final : ComponentOf<ActiveAbilityComponent>
{
    const ActiveAbilitySpecification* AbilitySpecification = nullptr;
    Fix Cooldown;
    ChampionComponent* Instigator = nullptr;
    Fix Lifetime; // seconds until the running activation ends
    Fix HoldAttackTimer;

    bool CanTriggerAbility() const;
    bool ShouldHoldAttack() const { return HoldAttackTimer > Fix::Zero; }

    auto Members() { return std::tie(Cooldown, Instigator, Lifetime, HoldAttackTimer); }
    void OnReset() override
    {
        ComponentOf::OnReset();
        AbilitySpecification = nullptr;
    }
};

struct PassiveAbilityComponent final : DataComponent
{
    const Simulation::AbilitySpecification* AbilitySpecification = nullptr;
};

struct SummonerComponent final : DataComponent
{
    std::vector<ComponentHandle<ChampionComponent>> ChildMinions; // in the order in which they were summoned

    SummonerComponent() { ChildMinions.reserve(8); }
    void RemoveObsoleteMinions();
    void OnReset() override { ChildMinions.clear(); }
};

struct MinionComponent final : ComponentOf<MinionComponent>
{
    bool IsSummon = false;

    auto Members() { return std::tie(IsSummon); }
};

inline Fix ModifierActorDataComponent::Level() const
{
    const auto* hero = TryAs<HeroComponent>(this);
    return hero ? hero->ModifiedStatus.Level : level;
}

inline bool ModifierActorDataComponent::IsDead() const
{
    const auto* champion = TryAs<ChampionComponent>(this);
    return champion && champion->IsDead();
}

inline bool ModifierActorDataComponent::HasValidEnemy() const
{
    return TargetEnemy && TargetEnemy->IsValid() && AreEnemies(*TargetEnemy) && !TargetEnemy->IsDead() &&
           !TargetEnemy->Status.HasOneOf(StatusEffects::Stealth | StatusEffects::Stasis);
}

inline bool TeamComponent::IsTeamMember(const ModifierActorDataComponent& actor) const { return actor.Team == this; }

}
