#include "Tovrask.Bravadon.Logic/Battles/TeamBattleStats.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleViewData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;

Ref<ChampionBattleStatsData> MakeChampion(const char* id, float damage, const char* summoner = "")
{
    auto champion = New<ChampionBattleStatsData>();
    champion->ChampionId = id;
    champion->TotalDamageDealt = champion->AutoAttackDamage = damage;
    champion->SummonerId = summoner;
    return champion;
}

std::string Show(const TeamBattleStats& team, DetailedDamageTab tab)
{
    std::string text;
    for (const auto& champion : team.GetChampions(tab))
        text += Format("{0}:{1}+{2} ", champion->ChampionId, champion->AutoAttackDamage, champion->AbilityDamage);
    return text;
}

TEST(TeamBattleStats, CountsMinionsForTheirSummonersAndEachChampionOnce)
{
    const auto replaced = MakeChampion("Wolf", 500);
    replaced->WasReplaced = true;
    const auto fallen = MakeChampion("Priest", 5);
    fallen->IsDead = true;
    const TeamBattleStats team({}, {
                                       MakeChampion("Skeleton", 30, "Priest"),
                                       MakeChampion("Knight", 20),
                                       fallen,
                                       MakeChampion("Skeleton", 10, "Priest"),
                                       MakeChampion("Orphan", 99, "Nobody"),
                                       MakeChampion("Priest", 1),
                                       replaced,
                                   });
    EXPECT_EQ(Show(team, DetailedDamageTab::DealtDamage), "Priest:6+40 Knight:20+0 ");
    EXPECT_EQ(team.GetHighest(DetailedDamageTab::DealtDamage), 46);
    EXPECT_FALSE(team.GetChampions(DetailedDamageTab::DealtDamage)[0]->IsDead) << "One of the two priests is alive.";
    EXPECT_EQ(fallen->TotalDamageDealt, 5) << "The stored statistics do not change.";
}

TEST(TeamBattleStats, AmongThoseWhoHealedNothingTheLivingComeFirst)
{
    List<Ref<ChampionBattleStatsData>> champions;
    for (const auto& [id, healing, isDead] :
        {std::tuple("Dead", 0.f, true), {"Weak", 0.5f, false}, {"Alive", 0.f, false}, {"Healer", 30.f, true}})
    {
        const auto champion = MakeChampion(id, 0);
        champion->HealingDone = healing;
        champion->IsDead = isDead;
        champions.Add(champion);
    }
    EXPECT_EQ(Show(TeamBattleStats({}, champions), DetailedDamageTab::HealingDone),
        "Healer:0+0 Alive:0+0 Weak:0+0 Dead:0+0 ");
}

}

}
