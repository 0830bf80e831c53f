#include "Tovrask.Bravadon.Logic/Tournaments/BattleDamageProviders.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"

namespace Tovrask::Bravadon::Logic
{
Data::RoundDamageData SingleBattleBattleDamageProvider::GetBattleDamage(
    const BattleDamageProviderParameters& battleOutcome) const
{
    Data::RoundDamageData damage;
    damage.FinalDamage = battleOutcome.LoserArmy.Hero->Health();
    for (const auto& [champion, points] : battleOutcome.AliveChampionsDamage)
        damage.ChampionToDamage[champion] = 0;
    return damage;
}

void DamageHero(Data::HeroData& hero, float damage)
{
    const float taken = std::min(damage, hero.Health());
    hero.HealthRatio = hero.MaxHealth > 0 ? (hero.Health() - taken) / hero.MaxHealth : 0;
    hero.HealthLostInLastBattle = taken;
}
}
