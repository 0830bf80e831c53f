#include "Tovrask.Bravadon.Simulation/Systems/TutorialSystem.h"

#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/SummoningModifiers.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

void TutorialSystem::DisableHeroAbilities(const TeamComponent& team)
{
    const HeroComponent* hero = GetTeamHero(world, team);
    if (!hero)
        return;

    for (const LogicalModifierComponent& logicalModifier : logicalModifiersFilter)
        if (logicalModifier.Instigator == hero)
            logicalModifier.Entity.Destroy();
}

void TutorialSystem::AddTimerTriggerToHeroAbility(const TeamComponent& team, SingleFix seconds)
{
    const HeroComponent* hero = GetTeamHero(world, team);
    if (!hero)
        return;

    const auto& abilityRules = Base::Need(hero->Specification->TriggeredAbilitySpecification).AbilityModifiers;
    const LogicalModifierSpecification& abilityRule = *Base::At(abilityRules, 0);

    auto& trigger = CreateOwnSpecification<TimerTriggerSpecification>();
    trigger.TimerInSeconds = seconds;
    auto& timedRule = CreateOwnSpecification<LogicalModifierSpecification>();
    timedRule = abilityRule;
    timedRule.StartTrigger = &trigger;

    // If the hero of the other team has the same ability, its rule also gets the timer.
    for (LogicalModifierComponent& logicalModifier : logicalModifiersFilter)
    {
        if (!IsEqual(logicalModifier.Specification, &abilityRule))
            continue;

        TimerTriggerComponent& timer = logicalModifier.Entity.AddOrGetComponent<TimerTriggerComponent>();
        timer.ElapsedTime = Fix::Zero;
        timer.Specification = &trigger;
        logicalModifier.SetSpecification(timedRule);
    }
}

// Changes only the attack.
void TutorialSystem::BoostTeamStatus(const TeamComponent& team, int percentage)
{
    simulationData.Lull.NoteChange(); // Otherwise, ModifierSystem might keep the old statuses.
    for (ChampionComponent& champion : GetAllChampions(world))
        if (team.IsTeamMember(champion))
            champion.BaseStatus.Attack = FixedPoint::BoostedBy(champion.BaseStatus.Attack, percentage);
}

// Raises the maximum mana, so that champions need more mana for their abilities.
void TutorialSystem::DepleteTeamStatus(const TeamComponent& team, int percentage)
{
    simulationData.Lull.NoteChange(); // Otherwise, ModifierSystem might keep the old statuses.
    for (ChampionComponent& champion : GetAllChampions(world))
        if (team.IsTeamMember(champion))
            champion.BaseStatus.MaxMana = FixedPoint::BoostedBy(champion.BaseStatus.MaxMana, percentage);
}

void TutorialSystem::OverrideChampionSpecification(
    std::string_view championId, const ChampionSpecification& specification)
{
    auto& specificationSwitch = CreateOwnSpecification<SpecificationSwitchModifierSpecification>();
    specificationSwitch.Lifetime = ModifierLifetime::OneTime;
    specificationSwitch.NewSpecification = &specification;
    for (ChampionComponent& champion : GetAllChampions(world))
        if (champion.Id == championId)
            entityFactory.CreateModifier(&champion, &champion, &specificationSwitch);
}

template<class T>
T& TutorialSystem::CreateOwnSpecification()
{
    auto specification = std::make_unique<T>();
    T& owned = *specification;
    ownSpecifications.push_back(std::move(specification));
    return owned;
}

}
