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

using Texts = std::vector<std::string>;

Ref<ChampionBattleStatsData> MakeChampion(const char* id, float damage, const char* summoner = "")
{
    auto champion = New<ChampionBattleStatsData>();
    champion->ChampionId = id;
    champion->TotalDamageDealt = champion->AutoAttackDamage = damage;
    champion->SummonerId = summoner;
    return champion;
}

Ref<ChampionBattleStatsData> MakeHealer(const char* id, float healing, bool isDead)
{
    auto champion = MakeChampion(id, /*damage=*/0);
    champion->HealingDone = healing;
    champion->IsDead = isDead;
    return champion;
}

Texts ShowDamage(const TeamBattleStats& team)
{
    Texts champions;
    for (const auto& champion : team.GetChampions(DetailedDamageTab::DealtDamage))
        champions.push_back(Format("{0}: attacks {1}, abilities {2}", champion->ChampionId, champion->AutoAttackDamage,
            champion->AbilityDamage));
    return champions;
}

TEST(TeamBattleStats, MinionsCountAsAnAbilityOfTheirSummoner)
{
    const TeamBattleStats team({},
        {
            MakeChampion("Skeleton", /*damage=*/30, /*summoner=*/"Priest"), MakeChampion("Knight", /*damage=*/20),
            MakeChampion("Priest", /*damage=*/5), MakeChampion("Skeleton", /*damage=*/10, /*summoner=*/"Priest"),
            MakeChampion("Orphan", /*damage=*/99, /*summoner=*/"Nobody"), // left out without its summoner
        });
    EXPECT_EQ(ShowDamage(team), (Texts{"Priest: attacks 5, abilities 40", "Knight: attacks 20, abilities 0"}));
    EXPECT_EQ(team.GetHighest(DetailedDamageTab::DealtDamage), 5 + 40);
}

TEST(TeamBattleStats, EqualChampionsAreAddedUp)
{
    const auto fallen = MakeChampion("Priest", /*damage=*/5);
    fallen->IsDead = true;
    fallen->ReceivedDamage = 70;
    fallen->HealingDone = 30;
    const auto survivor = MakeChampion("Priest", /*damage=*/1);
    survivor->ReceivedDamage = 7;
    survivor->HealingDone = 3;
    const TeamBattleStats team({}, {fallen, survivor});
    EXPECT_EQ(ShowDamage(team), (Texts{"Priest: attacks 6, abilities 0"}));
    EXPECT_EQ(team.GetHighest(DetailedDamageTab::DealtDamage), 6);
    EXPECT_EQ(team.GetHighest(DetailedDamageTab::ReceivedDamage), 77);
    EXPECT_EQ(team.GetHighest(DetailedDamageTab::HealingDone), 33);
    EXPECT_FALSE(team.GetChampions(DetailedDamageTab::DealtDamage)[0]->IsDead) << "One of the two priests is alive.";
    EXPECT_EQ(fallen->TotalDamageDealt, 5) << "The stored statistics do not change.";
}

TEST(TeamBattleStats, AReplacedChampionDoesNotCount)
{
    const auto replaced = MakeChampion("Wolf", /*damage=*/500);
    replaced->WasReplaced = true;
    const TeamBattleStats team({}, {replaced, MakeChampion("Priest", /*damage=*/5)});
    EXPECT_EQ(ShowDamage(team), (Texts{"Priest: attacks 5, abilities 0"}));
    EXPECT_EQ(team.GetHighest(DetailedDamageTab::DealtDamage), 5);
}

// On the healing tab, idle survivors count as if they had healed 1 point. So they come before the idle dead.
TEST(TeamBattleStats, IdleSurvivorsCountAsWeakHealers)
{
    const TeamBattleStats team({},
        {
            MakeHealer("dead", /*healing=*/0, /*isDead=*/true),
            MakeHealer("weak healer", /*healing=*/0.5f, /*isDead=*/false),
            MakeHealer("idle", /*healing=*/0, /*isDead=*/false),
            MakeHealer("dead healer", /*healing=*/30, /*isDead=*/true),
        });
    Texts order;
    for (const auto& champion : team.GetChampions(DetailedDamageTab::HealingDone))
        order.push_back(champion->ChampionId);
    EXPECT_EQ(order, (Texts{"dead healer", "idle", "weak healer", "dead"}));
}

}

}
