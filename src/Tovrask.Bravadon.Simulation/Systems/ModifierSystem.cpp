#include "Tovrask.Bravadon.Simulation/Systems/ModifierSystem.h"

namespace Tovrask::Bravadon::Simulation
{

void ModifierSystem::Init() { Listen(signals.OnSimulationStateChanged, &ModifierSystem::OnSimulationStateChanged); }

void ModifierSystem::Run()
{
    Lull& lull = simulationData.Lull;
    // This number changes if a champion, hero or modifier is added, removed or changed, or if a champion dies.
    const uint64_t state = lull.Version() + lull.HashOfTheFallen();
    const bool hasChanged = state != knownState;
    knownState = state;
    // The statuses are kept if the modifiers would only calculate the same values again. This is the case if nothing
    // has changed since the last tick and no modifier has UnsteadyMark.
    const bool areSettled =
        !hasChanged && modifiersToDestroyFilter.Count() == 0 && !modifiersFilter.HasMarked(UnsteadyMark);
    const bool haveSomeEnded = areSettled ? UpdateSettledModifiers() : RebuildStatuses();
    if (haveSomeEnded)
        DestroyObsoleteModifiers();
    DeleteDestroyedModifiers();
    UpdateStackModifiers();

    lull.AreStatusesSettled = areSettled && !haveSomeEnded;
    // In a standoff, all champions keep their position and enemy, so other systems have less to do.
    lull.IsStandoff = lull.AreStatusesSettled && lull.HaveAllStood && !modifiersFilter.HasMarked(ApartMark);
}

// Updates only cooldowns, lifetimes and modifiers with ApartMark. These modifiers act in every tick, even while all
// statuses stay the same. Returns true if modifiers may have ended.
bool ModifierSystem::UpdateSettledModifiers()
{
    bool mayHaveEnded = simulationData.Lull.PassTime(simulationData.FixedDeltaTime);
    for (ModifierComponent& modifier : modifiersFilter.Marked(RestingMark)) // modifiers with a running cooldown
        if (modifier.Initialized && !modifier.HasMark(ApartMark)) // Modifiers with ApartMark are updated below.
            ContinueCooldown(modifier);
    if (!modifiersFilter.HasMarked(ApartMark))
        return mayHaveEnded;

    simulationData.Lull.UpdateLifetimes(); // The loop reads the lifetimes and may change them.
    for (ModifierComponent& modifier : modifiersFilter.Marked(ApartMark))
    {
        if (!modifier.IsAlive())
            continue;

        PreUpdateModifier(modifier);
        UpdateModifier(modifier);
        mayHaveEnded |= modifier.RemainingLifetime <= Fix::Zero;
    }
    return mayHaveEnded;
}

// Returns true if modifiers may have ended or lost their receiver.
bool ModifierSystem::RebuildStatuses()
{
    simulationData.Lull.UpdateLifetimes();
    ResetChampionsBaseStatus();
    ResetHeroesBaseStatus();
    PreUpdateModifiers();
    if (UpdateModifiers())
        return true;

    // An update may have killed the receiver of a modifier that was updated before.
    return HaveDeadChampionsChanged();
}

void ModifierSystem::ResetChampionsBaseStatus()
{
    for (ChampionComponent& champion : championFilter)
    {
        if (champion.Team != champion.BaseTeam)
            simulationData.Lull.NoteChange(); // ResetStatus returns the champion to its base team.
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
    // Modifiers with FirstMark change teams or levels. The other modifiers use these values.
    for (ModifierComponent& modifier : modifiersFilter.Marked(FirstMark))
        PreUpdateModifier(modifier);
    for (ModifierComponent& modifier : modifiersFilter.Marked(AskedFor(ModifierHook::PreUpdate)))
        if (!modifier.HasMark(FirstMark))
            PreUpdateModifier(modifier);
}

void ModifierSystem::PreUpdateModifier(ModifierComponent& modifier)
{
    if (modifier.IsValid(simulationData) && modifier.HasHook(ModifierHook::PreUpdate))
        modifier.ModifierSpecification->OnPreUpdate(modifier, simulationData, entityFactory);
}

// Returns true if the set of dead champions has changed since the last call.
bool ModifierSystem::HaveDeadChampionsChanged()
{
    uint64_t hash = 0;
    for (const ChampionComponent& champion : championFilter)
        if (champion.IsDead())
            hash = AddToHash(hash, champion.EntityId);
    const bool hasChanged = hash != hashOfTheDead;
    hashOfTheDead = hash;
    return hasChanged;
}

bool ModifierSystem::UpdateModifiers()
{
    const Fix deltaTime = simulationData.FixedDeltaTime;
    bool haveSomeEnded = false;
    for (ModifierComponent& modifier : modifiersFilter)
    {
        if (!modifier.IsAlive())
        {
            // A modifier does not end before its first update, unless its receiver has been removed from the battle.
            haveSomeEnded |= modifier.Initialized || modifier.HasLostReceiver();
            continue;
        }
        modifier.Initialized = true;
        modifier.RemainingLifetime -= deltaTime;
        if (modifier.HasMark(AskedFor(ModifierHook::Update) | RestingMark))
            UpdateModifier(modifier);
        haveSomeEnded |= modifier.RemainingLifetime <= Fix::Zero;
    }
    return haveSomeEnded;
}

void ModifierSystem::UpdateModifier(ModifierComponent& modifier)
{
    if (modifier.Cooldown > Fix::Zero)
        return ContinueCooldown(modifier);

    // The conditions are checked even if the modifier has no OnUpdate. They may draw random numbers, and a skipped
    // check would change all later random numbers of the battle.
    if (!modifier.MeetConditions(simulationData) || !modifier.HasHook(ModifierHook::Update))
        return;

    const ModifierSpecificationBase& specification = *modifier.ModifierSpecification;
    specification.OnUpdate(modifier, simulationData, entityFactory);
    if (specification.Cooldown != SingleFix::Zero && modifier.IsAlive())
    {
        modifier.Cooldown = specification.Cooldown;
        // During the cooldown, no update renews the lifetime, so the remaining time decreases again.
        modifier.HasTimeStopped = false;
        modifier.UpdateMarks();
        simulationData.Lull.NoteChange(); // The next tick must calculate the statuses without this modifier.
    }
}

void ModifierSystem::ContinueCooldown(ModifierComponent& modifier)
{
    modifier.Cooldown -= simulationData.FixedDeltaTime;
    if (modifier.Cooldown <= Fix::Zero)
        modifier.UpdateMarks(); // removes RestingMark
}

void ModifierSystem::DestroyObsoleteModifiers()
{
    for (ModifierComponent& modifier : modifiersFilter)
    {
        if (modifier.HasLostReceiver())
            modifier.Entity.Destroy(); // Without a receiver, there is no effect to undo.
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
