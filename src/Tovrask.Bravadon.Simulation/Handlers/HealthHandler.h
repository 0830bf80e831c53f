#pragma once

#include "Tovrask.Bravadon.Simulation/Services.h"

namespace Tovrask::Bravadon::Simulation
{

class HealthHandler final : public IHealthHandler
{
public:
    explicit HealthHandler(EntityFactory& entityFactory) : entityFactory(entityFactory) {}

    void HealChampion(ModifierActorDataComponent* instigator, ChampionComponent& receiver, Fix amount) override;
    void AddHealthOnDamageDealt(const Damage& damage) override;
    void AddHealthOnDamageReceived(const Damage& damage) override;

private:
    EntityFactory& entityFactory;
};

}
