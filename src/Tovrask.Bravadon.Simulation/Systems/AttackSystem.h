#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Decides when champions attack, and applies the rules of damage to every hit.
class AttackSystem final : public SimulationSystemBase, public IDamageSystem
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;
    void ApplyDamage(DamageHit damageHit) override;

private:
    void UpdateChampionsAttack();
    void StartAttack(AttackComponent& attack, ChampionComponent& champion);
    void UpdateAttackTimer();

    void DealDamage(const DamageHit& damageHit, Damage damage, ChampionComponent& targetChampion);
    bool TryToHitChampion(const DamageHit& damageHit);
    Damage ReduceByDefense(const Damage& fullDamage, ChampionComponent& targetChampion);
    static Fix CalculateEnemyDefense(const Damage& damage, const ChampionComponent& targetChampion);
    void DispatchDamageBlockedByDefenseEvent(
        Fix enemyDefense, Fix previousDamage, const Damage& damage, ChampionComponent& targetChampion);
    void RunDamageModifiers(Damage& damage, ChampionComponent& targetChampion);
    void RunAfterDamageModifiers(const DamageHit& damageHit, const Damage& damage);
    void CreateOnKillModifiers(const DamageHit& damageHit, ChampionComponent& targetChampion);
    void AddManaOnDamage(const Damage& damage);
    void AddHealthOnDamage(const Damage& damage);
    void CreateDamageHitModifiers(const DamageHit& damageHit, const Damage& damage, ChampionComponent& targetChampion);

    Filter<AttackComponent, ChampionComponent> championsFilter = world.GetFilter<AttackComponent, ChampionComponent>();
    Filter<AttackComponent> attackFilter = world.GetFilter<AttackComponent>();
    Filter<ModifierComponent> modifiersFilter = world.GetFilter<ModifierComponent>();
};

}
