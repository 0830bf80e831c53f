#include "Tovrask.Bravadon.Simulation/Handlers/DynamicManaHandler.h"

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Damage.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

Fix ManaGain(const Damage& damage, Fix manaPerDamage, const ChampionComponent& champion, Fix maxGain)
{
    const Fix regeneration = (champion.Status.ManaRegenerationBonusPercentage + 100) / 100;
    return FixMath::Clamp(damage.Amount * manaPerDamage * regeneration, Fix::Zero, maxGain);
}

}

// A negative amount may lower the mana below zero.
void DynamicManaHandler::AddManaToChampion(ChampionComponent& championComponent, Fix amount)
{
    if (!championComponent.CanGainMana())
        return;

    const Fix oldMana = championComponent.Mana;
    championComponent.Mana = FixMath::Min(oldMana + amount, championComponent.Status.MaxMana);
    entityFactory.CreateManaGainEvent(championComponent, oldMana, championComponent.Mana);
}

void DynamicManaHandler::AddManaOnDamageDealt(const Damage& damage)
{
    auto* champion = TryAs<ChampionComponent>(damage.Instigator);
    if (battleSpecification.ManaOnDealDamage <= SingleFix::Zero || !champion || !damage.IsAutoAttack)
        return;

    AddManaToChampion(*champion,
        ManaGain(damage, battleSpecification.ManaOnDealDamage, *champion, battleSpecification.MaxManaGainOnDealDamage));
}

void DynamicManaHandler::AddManaOnDamageReceived(const Damage& damage)
{
    if (battleSpecification.ManaOnReceiveDamage <= SingleFix::Zero || Is<ArtifactComponent>(damage.Instigator))
        return;

    ChampionComponent& champion = Base::Need(damage.Target);
    AddManaToChampion(champion, ManaGain(damage, battleSpecification.ManaOnReceiveDamage, champion,
                                    battleSpecification.MaxManaGainOnReceiveDamage));
}

}
