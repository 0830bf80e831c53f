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
    playerHero.FxPlayer().StopAllFx();
    enemyHero.FxPlayer().StopAllFx();
    battleNumber.SetBattleNumber(Format("Round {0}", roundNumber));

    RoundDamageViewData data;
    data.WinnerHero = {.View = Victory ? &playerHero : &enemyHero, .DamageAmount = heroDamage, .IsPlayer = Victory};
    data.DefeatedHero = {
        .View = Victory ? &enemyHero : &playerHero, .WasDefeated = true, .Died = heroDied, .IsPlayer = !Victory};
    data.RoundNumberDamage = {&battleNumber, roundNumber};

    int total = heroDamage;
    for (ChampionWorldViewBase* champion : champions)
    {
        champion->FxPlayer().StopAllFx();
        data.WinnerChampions.push_back({champion, Random::Range(1, championsDamageRange)});
        total += data.WinnerChampions.back().DamageAmount;
    }
    const int boost = total * boostDamagePercentage * roundNumber / 100;
    data.BoostDamageAmount = BoostDamage ? boost : 0;
    // The defence includes the boost even if the boost is not shown.
    data.BoostDefenseAmount = ShowDefense ? -defendDamagePercentage * (total * roundNumber + boost) / 100 : 0;
    return data;
}

}
