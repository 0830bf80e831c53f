#pragma once

#include "Tovrask.Bravadon.Views/Battles/RoundDamageViewData.h"

namespace Tovrask::Bravadon::Views
{

// For developers: invents the damage of a round, so that the effects at its end can be watched without a battle.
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

    // The caller must still set the camera and the position of the orb.
    RoundDamageViewData Invent(HeroWorldView& playerHero, HeroWorldView& enemyHero,
        const std::vector<ChampionWorldViewBase*>& champions, BattleNumberUiView& battleNumber) const;
};

}
