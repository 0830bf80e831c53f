#include "Tovrask.Bravadon.Simulation/ReceiverSolver.h"

#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{

ReceiverSolver::ReceiverSolver(World& world)
    : allChampions(world.GetFilter<ChampionComponent>()),
      allHeroes(world.GetFilter<HeroComponent>()),
      allArtifacts(world.GetFilter<ArtifactComponent>())
{
}

ReceiverSolver::Receivers ReceiverSolver::GetReceiversCandidates(const ReceiverSpecification& receiverSpecification,
    ModifierActorDataComponent* instigator, SimulationSystemData& systemData)
{
    return GetReceiversCandidates(receiverSpecification, instigator, /*target=*/nullptr, systemData);
}

ReceiverSolver::Receivers ReceiverSolver::GetReceiversCandidates(const ReceiverSpecification& receiverSpecification,
    ModifierActorDataComponent* instigator, ModifierActorDataComponent* target, SimulationSystemData& systemData)
{
    if (receiverSpecification.RequiresTarget() && !target)
        throw Base::NotSupportedException(Base::NameOf(typeid(receiverSpecification)) + " requires a target actor!");

    Receivers receivers = receiversListPool.GetList();
    // An actor whose body was removed has no team and no position. So its effects can only reach a target that is
    // passed to this function.
    const bool hasInstigator = instigator && instigator->IsValid();
    if (!hasInstigator && !receiverSpecification.RequiresTarget())
        return receivers;

    if (IsKind(&receiverSpecification, ReceiverKind::Enemy))
    {
        // Most attacks use this receiver. Only the current enemy can match, so no other actors are checked. This
        // receiver does not require a target, so the check above guarantees an instigator.
        if (ChampionComponent* enemy = instigator->TargetEnemy; enemy && enemy->IsValid())
            receivers->push_back(enemy);
    }
    else
    {
        AddAllActors(*receivers);
    }
    // Removes the actors that the specification does not choose.
    receiverSpecification.GetReceivers(instigator, *receivers, target, systemData);
    return receivers;
}

void ReceiverSolver::AddAllActors(std::vector<ModifierActorDataComponent*>& actors) const
{
    for (ChampionComponent& champion : allChampions)
        actors.push_back(&champion);
    for (HeroComponent& hero : allHeroes)
        actors.push_back(&hero);
    for (ArtifactComponent& artifact : allArtifacts)
        actors.push_back(&artifact);
}

}
