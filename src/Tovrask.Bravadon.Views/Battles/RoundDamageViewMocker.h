#pragma once

#include "Tovrask.Bravadon.Views/Battles/RoundDamageViewData.h"

namespace Tovrask::Bravadon::Views
{

// For whoever works on the end of a round: makes up its damage, so that it can be watched without a battle.
struct RoundDamageViewMocker
{
    int championsDamageRange = 4;
    int heroDamage = 1;
    int boostDamagePercentage = 20;
    int defendDamagePercentage = 10;
    int roundNumber = 3;
    bool heroDied = false;
    bool BoostDamage = false;
    bool ShowDefense = false;
    bool Victory = false;

    // The camera and the place of the orb are left to the caller.
    RoundDamageViewData Invent(HeroWorldView& playerHero, HeroWorldView& enemyHero,
        const std::vector<ChampionWorldViewBase*>& champions, BattleNumberUiView& battleNumber) const;
};

}
