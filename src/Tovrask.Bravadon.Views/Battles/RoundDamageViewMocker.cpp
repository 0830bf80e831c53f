#include "Tovrask.Bravadon.Views/Battles/RoundDamageViewMocker.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"

namespace Tovrask::Bravadon::Views
{

RoundDamageViewData RoundDamageViewMocker::Invent(HeroWorldView& playerHero, HeroWorldView& enemyHero,
    const std::vector<ChampionWorldViewBase*>& champions, BattleNumberUiView& battleNumber) const
{
    battleNumber.SetBattleNumber(Format("Round {0}", roundNumber));
    // Effects of the last sequence may still be playing.
    playerHero.FxPlayer().StopAllFx();
    enemyHero.FxPlayer().StopAllFx();
    for (ChampionWorldViewBase* champion : champions)
        champion->FxPlayer().StopAllFx();

    HeroWorldView& winner = Victory ? playerHero : enemyHero;
    HeroWorldView& loser = Victory ? enemyHero : playerHero;
    RoundDamageViewData data;
    data.WinnerHero = {.View = &winner, .DamageAmount = heroDamage, .IsPlayer = Victory};
    data.DefeatedHero = {.View = &loser, .WasDefeated = true, .Died = heroDied, .IsPlayer = !Victory};
    data.RoundNumberDamage = {.BattleNumberUiView = &battleNumber, .RoundNumber = roundNumber};

    int damage = heroDamage;
    for (ChampionWorldViewBase* champion : champions)
    {
        const int championDamage = Random::Range(1, championsDamageRange);
        data.WinnerChampions.push_back({.View = champion, .DamageAmount = championDamage});
        damage += championDamage;
    }

    const int boost = damage * boostDamagePercentage * roundNumber / 100;
    if (BoostDamage)
        data.BoostDamageAmount = boost;
    if (ShowDefense) // The boost counts here even if BoostDamage is false.
        data.BoostDefenseAmount = -defendDamagePercentage * (damage * roundNumber + boost) / 100;
    return data;
}

}
