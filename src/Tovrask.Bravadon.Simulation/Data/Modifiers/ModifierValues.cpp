#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Simulation
{

using ValueModifierClasses =
    Classes<ChampionCountValueModifier, HeroLevelCountValueModifier, LevelCountValueModifier, LevelTableValueModifier,
        SynergyCountValueModifier, TargetDistanceRangeRatioValueModifier, BattleModifierAmountModifier>;
RECORD_FAMILY(ValueModifier, IConfigurableAsset, ValueModifierClasses)

RECORD(
    PercentageModifierValue, IConfigurableAsset, SIGNED(BaseValue), SIGNED(MultiplicationValue), FIELD(ValueModifiers))

RECORD(LevelTableEntry, IConfigurableAsset, FIELD(Level), SIGNED(Value))

RECORD(
    ModifierDistributionSpecification, IConfigurableAsset, REQUIRED(ModifierSpecification), REQUIRED(ReceiverSpecification))

RECORD(ChampionCountValueModifier, ValueModifier, FIELD(ShouldBeEnemy))

RECORD(HeroLevelCountValueModifier, ValueModifier, FIELD(HeroInitialLevelAsBase))

RECORD(LevelCountValueModifier, ValueModifier)

RECORD(LevelTableValueModifier, ValueModifier, FIELD(Values))

RECORD(SynergyCountValueModifier, ValueModifier, FIELD(SynergyToCount), FIELD(CountAllButSelectedSynergy))

RECORD(TargetDistanceRangeRatioValueModifier, ValueModifier)

RECORD(BattleModifierAmountModifier, ValueModifier)

Fix PercentageModifierValue::GetScaledValue(
    const IInstigatorReceiver& dataComponent, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    Fix value = MultiplicationValue;
    for (const ValueModifier* modifier : ValueModifiers)
        value *= modifier->GetValue(dataComponent, systemData, entityFactory);
    return value + BaseValue;
}

Fix PercentageModifierValue::GetScaledValue(
    const ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    KnownGain& known = modifier.KnownGain;
    const int armies = systemData.Lull.ArmyVersion();
    if (known.Gain == this && known.ArmyVersion == armies)
        return known.Value;

    const Fix value = GetScaledValue(IInstigatorReceiver(modifier), systemData, entityFactory);
    const bool mayChangeLevel = Is<HeroComponent>(modifier.Instigator);
    if (GetConstancy() == Constancy::Armies && !mayChangeLevel)
        known = {this, armies, value};
    return value;
}

// The value can change as soon as one of its modifiers changes.
Constancy PercentageModifierValue::GetConstancy() const
{
    Constancy constancy = Constancy::Armies; // the longest time
    // The values of Constancy are in ascending order, so std::min returns the shorter time.
    for (const ValueModifier* modifier : ValueModifiers)
        constancy = std::min(constancy, modifier->GetConstancy());
    return constancy;
}

bool IsSteadyGain(const PercentageModifierValue* gain) { return !gain || gain->GetConstancy() >= Constancy::Lull; }

Fix LevelTableEntry::GetValue(const std::vector<const LevelTableEntry*>& table, Fix level)
{
    const auto entry =
        std::ranges::find_if(table, [level](const LevelTableEntry* candidate) { return candidate->Level == level; });
    return entry == table.end() ? Fix::Zero : (*entry)->Value;
}

void ModifierDistributionSpecification::CreateModifiers(ModifierActorDataComponent* instigator,
    ModifierActorDataComponent* target, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    const auto receivers =
        systemData.ReceiverSolver.GetReceiversCandidates(Need(ReceiverSpecification), instigator, target, systemData);
    for (ModifierActorDataComponent* receiver : receivers)
        entityFactory.CreateModifier(instigator, receiver, ModifierSpecification);
}

Fix ChampionCountValueModifier::GetValue(
    const IInstigatorReceiver& instigatorReceiver, SimulationSystemData& systemData, EntityFactory&) const
{
    const ModifierActorDataComponent& instigator = Need(instigatorReceiver.Instigator);
    int count = 0;
    for (const ChampionComponent& champion : GetAllChampions(systemData.EcsWorld))
        count += !champion.IsDead() && champion.AreEnemies(instigator) == ShouldBeEnemy;
    return count;
}

Fix HeroLevelCountValueModifier::GetValue(
    const IInstigatorReceiver& instigatorReceiver, SimulationSystemData& systemData, EntityFactory&) const
{
    const TeamComponent* team = Need(instigatorReceiver.Instigator).Team;
    const HeroComponent* hero = team ? GetTeamHero(systemData.EcsWorld, *team) : nullptr;
    if (!hero)
        return Fix::Zero;

    return hero->Level() - (HeroInitialLevelAsBase ? hero->ModifiedStatus.InitialLevel : Fix::One);
}

Fix LevelCountValueModifier::GetValue(
    const IInstigatorReceiver& instigatorReceiver, SimulationSystemData&, EntityFactory&) const
{
    return Need(instigatorReceiver.Instigator).Level() - Fix::One;
}

Fix LevelTableValueModifier::GetValue(
    const IInstigatorReceiver& instigatorReceiver, SimulationSystemData&, EntityFactory&) const
{
    return LevelTableEntry::GetValue(Values, Need(instigatorReceiver.Instigator).Level());
}

Fix SynergyCountValueModifier::GetValue(
    const IInstigatorReceiver& instigatorReceiver, SimulationSystemData& systemData, EntityFactory&) const
{
    if (!instigatorReceiver.Modifier)
        throw NotSupportedException(std::string(instigatorReceiver.ClassName) +
                                    " cannot use SynergyCountValueModifier, it should be a modifier component!");

    const SynergyCounter::Counts counts =
        systemData.SynergyCounter.Count(Need(SynergyToCount), Need(instigatorReceiver.Receiver).Team);
    return CountAllButSelectedSynergy ? counts.Without : counts.With;
}

Fix TargetDistanceRangeRatioValueModifier::GetValue(
    const IInstigatorReceiver& instigatorReceiver, SimulationSystemData&, EntityFactory&) const
{
    const auto* champion = TryAs<ChampionComponent>(instigatorReceiver.Instigator);
    if (!champion)
        throw NotSupportedException(std::string(instigatorReceiver.ClassName) +
                                    " cannot use TargetDistanceRangeRatioValueModifier, instigator should be Champion "
                                    "Component!");
    if (!champion->HasValidEnemy())
        return Fix::Zero;

    return TileDistanceProvider::Chebyshev(Need(champion->Tile), Need(champion->TargetEnemy->Tile)) /
           champion->Status.AttackRange;
}

Fix BattleModifierAmountModifier::GetValue(
    const IInstigatorReceiver& instigatorReceiver, SimulationSystemData&, EntityFactory&) const
{
    const auto* battleModifier = TryAs<BattleModifierComponent>(instigatorReceiver.Instigator);
    if (!battleModifier)
        throw NotSupportedException(
            "Instigator of BattleModifierAmountModifier should be a Battle Modifier component!");

    return battleModifier->Amount;
}

}
