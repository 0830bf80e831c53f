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

// Returns the champions with the damage of their attacks and their abilities.
std::string ShowDamage(const TeamBattleStats& team)
{
    std::string text;
    for (const auto& champion : team.GetChampions(DetailedDamageTab::DealtDamage))
        text += Format("{0} {1}+{2}, ", champion->ChampionId, champion->AutoAttackDamage, champion->AbilityDamage);
    return text;
}

TEST(TeamBattleStats, MinionsCountAsAnAbilityOfTheirSummoner)
{
    const TeamBattleStats team({},
        {
            MakeChampion("Skeleton", 30, "Priest"), MakeChampion("Knight", 20), MakeChampion("Priest", 5),
            MakeChampion("Skeleton", 10, "Priest"),
            MakeChampion("Orphan", 99, "Nobody"), // left out without its summoner
        });
    EXPECT_EQ(ShowDamage(team), "Priest 5+40, Knight 20+0, ");
    EXPECT_EQ(team.GetHighest(DetailedDamageTab::DealtDamage), 5 + 40);
}

TEST(TeamBattleStats, EachChampionIsListedOnce)
{
    const auto replaced = MakeChampion("Wolf", 500);
    replaced->WasReplaced = true;
    const auto fallen = MakeChampion("Priest", 5);
    fallen->IsDead = true;
    const TeamBattleStats team({}, {fallen, MakeChampion("Priest", 1), replaced});
    EXPECT_EQ(ShowDamage(team), "Priest 6+0, ");
    EXPECT_EQ(team.GetHighest(DetailedDamageTab::DealtDamage), 6) << "The replaced champion does not count.";
    EXPECT_FALSE(team.GetChampions(DetailedDamageTab::DealtDamage)[0]->IsDead) << "One of the two priests is alive.";
    EXPECT_EQ(fallen->TotalDamageDealt, 5) << "The stored statistics do not change.";
}

// On the healing tab, idle survivors count as if they had healed 1 point. So they come before the idle dead.
TEST(TeamBattleStats, IdleSurvivorsCountAsWeakHealers)
{
    struct Case
    {
        const char* id;
        float healing;
        bool isDead;
    };
    List<Ref<ChampionBattleStatsData>> champions;
    for (const Case& data :
        {Case{"dead", 0, true}, {"weak healer", 0.5f, false}, {"idle", 0, false}, {"healer", 30, true}})
    {
        const auto champion = MakeChampion(data.id, /*damage=*/0);
        champion->HealingDone = data.healing;
        champion->IsDead = data.isDead;
        champions.Add(champion);
    }
    std::vector<std::string> order;
    for (const auto& champion : TeamBattleStats({}, champions).GetChampions(DetailedDamageTab::HealingDone))
        order.push_back(champion->ChampionId);
    EXPECT_EQ(order, (std::vector<std::string>{"healer", "idle", "weak healer", "dead"}));
}

}

}
