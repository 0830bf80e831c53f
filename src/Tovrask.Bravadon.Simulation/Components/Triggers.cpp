#include "Tovrask.Bravadon.Simulation/Components/Triggers.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

int32_t TimerTriggerComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), ElapsedTime);
}

bool HealthTriggerComponent::EvaluateTrigger(
    const ChampionComponent& champion, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (LogicalModifier->Instigator->AreEnemies(champion) != Specification->ShouldBeEnemy || champion.IsDead())
        return false;

    const Fix percentage =
        Base::Need(Specification->HealthPercentage).GetModifiedValue(*LogicalModifier, systemData, entityFactory);
    return champion.Health <= FixedPoint::MultiplyByPercentage(champion.Status.MaxHealth, percentage);
}

}
