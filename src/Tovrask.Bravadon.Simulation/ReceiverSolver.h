#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Utils/ListPool.h"

namespace Tovrask::Bravadon::Simulation
{

struct ReceiverSpecification;

// Finds the receivers of an effect. The list returns to its pool at the end of the scope:
//
//     const auto receivers = data.ReceiverSolver.GetReceiversCandidates(*Receiver, instigator, data);
//     for (ModifierActorDataComponent* receiver : receivers)
//         ...
class ReceiverSolver
{
public:
    using Receivers = PooledList<ModifierActorDataComponent*>;

    explicit ReceiverSolver(World& world);

    Receivers GetReceiversCandidates(const ReceiverSpecification& receiverSpecification,
        ModifierActorDataComponent* instigator, SimulationSystemData& systemData);
    // For some kinds of receivers, the instigator is not enough. They also need a target.
    Receivers GetReceiversCandidates(const ReceiverSpecification& receiverSpecification,
        ModifierActorDataComponent* instigator, ModifierActorDataComponent* target, SimulationSystemData& systemData);

private:
    void AddAllActors(std::vector<ModifierActorDataComponent*>& actors) const;

    Filter<ChampionComponent> allChampions;
    Filter<HeroComponent> allHeroes;
    Filter<ArtifactComponent> allArtifacts;
    ListPool<ModifierActorDataComponent*> receiversListPool{/*amountOfInstances=*/32, /*collectionSize=*/32};
};

}
