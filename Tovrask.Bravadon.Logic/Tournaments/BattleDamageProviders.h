#pragma once

#include "Tovrask.Bravadon.Data/Battles/BattleOverData.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct HeroData;
}

namespace Tovrask::Bravadon::Logic
{
// How a battle ended.
struct BattleDamageProviderParameters
{
    int NumberOfCurrentBattle = 0;
    const Data::ArmyData& WinnerArmy;
    const Data::ArmyData& LoserArmy;
    bool PlayerWon = false;
    std::map<int, int> AliveChampionsDamage; // Of the winner, by component id: a point each.
};

// Tells how much health a lost battle costs the loser's hero.
class IBattleDamageProvider
{
public:
    virtual ~IBattleDamageProvider() = default;

    virtual Data::RoundDamageData GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const = 0;
};

// All that is left.
class SingleBattleBattleDamageProvider : public IBattleDamageProvider
{
public:
    Data::RoundDamageData GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const override;
};

void DamageHero(Data::HeroData& hero, float damage); // No more than it has.
}
