#pragma once

#include "Tovrask.Bravadon.Simulation/Services.h"

namespace Tovrask::Bravadon::Simulation
{

struct BattleSpecification;

// Champions gain mana when their attacks cause damage, and when they receive damage.
class DynamicManaHandler final : public IManaHandler
{
public:
    DynamicManaHandler(const Simulation::BattleSpecification& battleSpecification, EntityFactory& entityFactory)
        : battleSpecification(battleSpecification), entityFactory(entityFactory)
    {
    }

    void AddManaToChampion(ChampionComponent& championComponent, Fix amount) override;
    void AddManaOnDamageDealt(const Damage& damage) override;
    void AddManaOnDamageReceived(const Damage& damage) override;

private:
    const BattleSpecification& battleSpecification;
    EntityFactory& entityFactory;
};

}
