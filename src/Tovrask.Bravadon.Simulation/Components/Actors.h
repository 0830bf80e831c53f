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

// One for each side of the board. The game-mode system counts it anew at every tick, hit and death.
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

    // From 0 to 1.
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
    Fix Interpolation = 50; // How fast the picture turns.
    bool IsEnabled = true;

    void LookAt(FixVec2 atPosition) { Forward = (atPosition - Position).Normalize(); }

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

struct MovementComponent final : DataComponent
{
    Fix InitialDelay; // Seconds until it may move.
    Fix Speed;

    bool Enabled() const { return InitialDelay <= Fix::Zero && Speed > Fix::_0_01; }

    int32_t GetVerificationHash() const override;
};

// Whole health points since the battle began.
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

// Whoever can give or receive a modifier: champions, heroes, artifacts, synergies and battle modifiers.
// Which of them one is, Is<ChampionComponent>(actor) answers; As<ChampionComponent>(actor) gives it.
struct ModifierActorDataComponent : DataComponent
{
    std::string Id;
    ChampionComponent* TargetEnemy = nullptr;
    BoardTile* Tile = nullptr; // Of champions, heroes and artifacts.
    TeamComponent* Team = nullptr;
    std::vector<const LogicalModifierSpecification*> PassiveModifiers; // Each passive rule reaches an actor only once.

    Fix Level() const; // Heroes may have gained a part of one.
    void SetLevel(Fix newLevel) { level = newLevel; }

    bool IsDead() const;
    bool AreEnemies(const ModifierActorDataComponent& other) const { return Team != other.Team; }
    // On the other side, alive, and neither in stealth nor in stasis.
    bool HasValidEnemy() const;
    virtual void AssignEnemy(ChampionComponent* newEnemy) { TargetEnemy = newEnemy; }
    void ClearEnemy() { AssignEnemy(nullptr); }

    // Champions, heroes and artifacts attack and stand somewhere; for the others the last three throw.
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
    // First what the systems ask at every tick, close together.
    Fix Health;
    bool Replaced = false;       // Another champion took its place; it counts as dead.
    bool WasKilled = false;      // Its death has been handled.
    bool MayOwnRules = false;    // Not hashed: whether rules must go when it dies.
    bool IsTargetLocked = false; // It keeps its current enemy.
    bool CanReachEnemy = false;
    bool HasChampionArtifact = false;
    Fix RemainingAttackCooldownInSeconds;
    TeamComponent* BaseTeam = nullptr; // Whom it was created for. Mind control changes Team, for a tick at a time.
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
    // Effects may lower its rate to nothing. Next to nothing is the same: the rest after a strike would outlast them.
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
    // By an effect, though without health. Who is in the air dies when it lands.
    bool IsHeldAlive() const
    {
        return Status.HasOneOf(StatusEffects::Undying | StatusEffects::Resurrect | StatusEffects::Knockup);
    }
    bool IsHoldingAttack() const;                           // While its ability begins.
    const ActiveAbilityComponent* GetActiveAbility() const; // Null when its special ability is of another kind.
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
    bool IsActive = false;       // Something that it created is still alive.
    bool WillStayActive = false; // Not hashed: found out anew at every tick.

    // Minions are no receivers, and nobody gets a second champion artifact.
    bool IsReceiverValid(const ModifierActorDataComponent* candidate) const;

    // It only stands in for an attacker: without damage, in the corner of the board.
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
    const SynergyBase* TargetOrigin = nullptr; // The class or origin that it is about, or none.
    Fix Amount;
    const BattleModifierSpecification* Specification = nullptr;

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

// An attack of a champion, or one that happens once, on an entity of its own.
struct AttackComponent final : DataComponent
{
    const AttackSpecification* Specification = nullptr;
    ModifierActorDataComponent* Instigator = nullptr;
    Simulation::Entity InstigatorEntity; // Not hashed: tells whether the instigator is still the same actor.
    Fix TimerInSeconds = -1;             // Below zero it waits.
    bool OneTimeOnly = false;

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

// On champions with an active ability.
struct ActiveAbilityComponent final : ComponentOf<ActiveAbilityComponent>
{
    const ActiveAbilitySpecification* AbilitySpecification = nullptr;
    Fix Cooldown;
    ChampionComponent* Instigator = nullptr;
    Fix Lifetime; // Of the running activation.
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
    std::vector<ComponentHandle<ChampionComponent>> ChildMinions; // In the order of their summoning.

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
