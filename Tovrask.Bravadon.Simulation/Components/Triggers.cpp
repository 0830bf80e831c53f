#include "Tovrask.Bravadon.Simulation/Components/Triggers.h"

#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

namespace Tovrask::Bravadon::Simulation
{
int32_t TimerTriggerComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), ElapsedTime);
}

void HealthTriggerComponent::OnReset()
{
    TriggeredChampions.clear();
    Specification = nullptr;
    LogicalModifier = nullptr;
}

int32_t HealthTriggerComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), LogicalModifier);
}

int32_t CounterComponent::GetVerificationHash() const { return HashWith(DataComponent::GetVerificationHash(), Count); }
}
