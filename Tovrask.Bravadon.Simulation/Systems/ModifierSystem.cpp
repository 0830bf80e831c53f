#include "Tovrask.Bravadon.Simulation/Systems/ModifierSystem.h"

namespace Tovrask::Bravadon::Simulation
{
void ModifierSystem::Init() { signals.OnSimulationStateChanged.Add(this, &ModifierSystem::OnSimulationStateChanged); }

void ModifierSystem::Run()
{
    ResetChampionsBaseStatus();
    ResetHeroesBaseStatus();
    PreUpdateModifiers();
    if (UpdateModifiers() || HaveOthersDied())
        DestroyObsoleteModifiers();
    DeleteDestroyedModifiers();
    UpdateStackModifiers();
}

void ModifierSystem::Destroy()
{
    signals.OnSimulationStateChanged.Remove(this, &ModifierSystem::OnSimulationStateChanged);
}

void ModifierSystem::ResetChampionsBaseStatus()
{
    for (ChampionComponent& champion : championFilter)
    {
        if (champion.Team != champion.BaseTeam)
            simulationData.SynergyCounter.Forget();
        champion.ResetStatus();
    }
}

void ModifierSystem::ResetHeroesBaseStatus()
{
    for (HeroComponent& hero : heroesFilter)
        hero.ResetStatus();
}

void ModifierSystem::PreUpdateModifiers()
{
    int armyVersion = simulationData.SynergyCounter.ArmyVersion();
    for (ModifierComponent& modifier : modifiersFilter.Marked(AskedFor(ModifierHook::PreUpdate)))
    {
        if (!modifier.IsAlive() || modifier.SteadyGain.Repeat(ModifierHook::PreUpdate, armyVersion) ||
            !modifier.IsValid(simulationData) || !modifier.HasHook(ModifierHook::PreUpdate))
            continue;

        modifier.ModifierSpecification->OnPreUpdate(modifier, simulationData, entityFactory);
        armyVersion = simulationData.SynergyCounter.ArmyVersion();
    }
}

// Whether other champions are dead than when this was last asked.
bool ModifierSystem::HaveOthersDied()
{
    uint64_t hash = 0;
    for (const ChampionComponent& champion : championFilter)
        if (champion.IsDead())
            hash = (hash + champion.EntityId) * 0x9E3779B97F4A7C15;
    return std::exchange(hashOfTheDead, hash) != hash;
}

bool ModifierSystem::UpdateModifiers()
{
    const Fix deltaTime = simulationData.FixedDeltaTime;
    bool haveSomeEnded = false;
    int armyVersion = simulationData.SynergyCounter.ArmyVersion();
    for (ModifierComponent& modifier : modifiersFilter)
    {
        if (!modifier.IsAlive())
        {
            haveSomeEnded |= modifier.Initialized || modifier.HasLostReceiver();
            continue;
        }
        modifier.Initialized = true;
        modifier.RemainingLifetime -= deltaTime;
        if (!modifier.SteadyGain.Repeat(ModifierHook::Update, armyVersion))
        {
            UpdateModifier(modifier);
            armyVersion = simulationData.SynergyCounter.ArmyVersion();
        }
        haveSomeEnded |= modifier.RemainingLifetime <= Fix::Zero;
    }
    return haveSomeEnded;
}

void ModifierSystem::UpdateModifier(ModifierComponent& modifier)
{
    if (modifier.Cooldown > Fix::Zero)
    {
        modifier.Cooldown -= simulationData.FixedDeltaTime;
        return;
    }
    // The conditions first: they may draw random numbers.
    if (!modifier.MeetConditions(simulationData) || !modifier.HasHook(ModifierHook::Update))
        return;

    const ModifierSpecificationBase& specification = *modifier.ModifierSpecification;
    specification.OnUpdate(modifier, simulationData, entityFactory);
    if (specification.Cooldown != SingleFix::Zero && modifier.IsAlive())
        modifier.Cooldown = specification.Cooldown;
}

void ModifierSystem::DestroyObsoleteModifiers()
{
    for (ModifierComponent& modifier : modifiersFilter)
    {
        if (modifier.HasLostReceiver())
            modifier.Entity.Destroy();
        else if (modifier.IsObsolete())
            modifier.Destroy(simulationData, entityFactory);
    }
}

void ModifierSystem::DeleteDestroyedModifiers()
{
    for (auto [modifier, destroyEntity] : modifiersToDestroyFilter)
        modifier.Entity.Destroy();
}

void ModifierSystem::UpdateStackModifiers()
{
    for (StackModifierComponent& stack : stackModifiers)
        stack.CleanObsoleteModifiers();
}

void ModifierSystem::OnSimulationStateChanged(SimulationState newState)
{
    if (newState != SimulationState::EndBattle)
        return;

    for (ModifierComponent& modifier : modifiersFilter)
        modifier.Destroy(simulationData, entityFactory);
}
}
