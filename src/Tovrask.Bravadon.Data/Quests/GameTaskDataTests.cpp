#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Data
{

namespace
{

// A battle that the player has won without losses.
struct BattleTaskTest : testing::Test
{
    // Sets the player's army: a hero and one champion with this origin and class.
    void SetArmy(const char* heroId, const char* championId, const char* originId, const char* classId)
    {
        origin.id = originId;
        championClass.id = classId;
        champion.id = championId;
        champion.origin = &origin;
        champion.championClass = &championClass;
        champions.entries = {&champion};

        player.Army = New<ArmyData>();
        player.Army->Hero = New<HeroData>();
        player.Army->Hero->Id = heroId;
        player.Army->Champions = {New<PlacedChampionData>()};
        player.Army->Champions[0]->Id = championId;
        details.AllyTeamStats = {New<ChampionBattleStatsData>()};
        details.AllyTeamStats[0]->ChampionId = championId;
    }

    // Returns whether this battle counts for the task.
    bool Counts(GameTaskData& task)
    {
        task.Amount = 5;
        task.OnEndBattle(player, champions, details);
        return task.Count == 1;
    }

    // Returns whether this battle counts for a task with the given condition.
    template<class Task>
    bool Counts(std::string Task::*condition, const char* value)
    {
        Task task;
        task.*condition = value;
        return Counts(task);
    }

    Config::OriginsCatalogEntry origin;
    Config::ClassCatalogEntry championClass;
    Config::ChampionCatalogEntry champion;
    Config::ChampionsCatalog champions;
    TournamentPlayerData player;
    BattleDamageDetailsData details;
};

}

TEST(GameTaskData, CountStaysBetweenZeroAndTheTarget)
{
    GainCurrencyGameTaskData task;
    task.Amount = 100;
    task.CurrencyId = "coins";
    task.SetCount(-5);
    EXPECT_EQ(task.Count, 0);

    task.SetCount(90);
    task.OnCurrencyChange("coins", INT32_MAX, /*gainCurrency=*/true); // The sum is too large for an int.
    EXPECT_EQ(task.Count, 100);
    EXPECT_TRUE(task.IsDone());
}

TEST(GameTaskData, CompletedTaskNotifiesOnce)
{
    GainCurrencyGameTaskData task;
    task.Amount = 100;
    task.CurrencyId = "coins";
    task.OnCurrencyChange("coins", 99, /*gainCurrency=*/true);
    EXPECT_FALSE(task.NotificationPending);
    task.OnCurrencyChange("coins", 1, /*gainCurrency=*/true);
    EXPECT_TRUE(task.NotificationPending);

    task.NotificationPending = false; // The player was notified.
    task.OnCurrencyChange("coins", 1, /*gainCurrency=*/true);
    EXPECT_FALSE(task.NotificationPending);
}

TEST(GameTaskData, GainsAndPaymentsCountForDifferentTasks)
{
    const auto countCoins = [](auto task)
    {
        task.Amount = 100;
        task.CurrencyId = "coins";
        task.OnCurrencyChange("coins", 25, /*gainCurrency=*/true);
        task.OnCurrencyChange("coins", 30, /*gainCurrency=*/false);
        task.OnCurrencyChange("gems", 7, /*gainCurrency=*/true);
        task.OnCurrencyChange("gems", 7, /*gainCurrency=*/false);
        return task.Count;
    };
    EXPECT_EQ(countCoins(GainCurrencyGameTaskData()), 25) << "Only the gained coins count.";
    EXPECT_EQ(countCoins(SpendCurrencyGameTaskData()), 30) << "Only the spent coins count.";
}

TEST_F(BattleTaskTest, PlayTaskCountsBattlesOfTheRightFormation)
{
    using Play = PlayBattleGameTaskData;
    SetArmy("Emperor", "Knight", /*originId=*/"Empire", /*classId=*/"Warrior");
    Play withoutCondition;
    EXPECT_TRUE(Counts(withoutCondition));
    EXPECT_TRUE(Counts<Play>(&Play::ChampionCondition, "Knight"));
    EXPECT_FALSE(Counts<Play>(&Play::ChampionCondition, "Ranger"));
    EXPECT_TRUE(Counts<Play>(&Play::HeroCondition, "Emperor"));
    EXPECT_FALSE(Counts<Play>(&Play::HeroCondition, "Druid"));
    EXPECT_TRUE(Counts<Play>(&Play::OriginCondition, "Empire"));
    EXPECT_FALSE(Counts<Play>(&Play::OriginCondition, "Forest"));
    EXPECT_TRUE(Counts<Play>(&Play::ClassCondition, "Warrior"));
    EXPECT_FALSE(Counts<Play>(&Play::ClassCondition, "Priest"));
}

TEST_F(BattleTaskTest, PlayTaskMayCountOnlyVictories)
{
    PlayBattleGameTaskData anyBattle, onlyVictories;
    onlyVictories.WinCondition = true;
    SetArmy("Emperor", "Knight", /*originId=*/"Empire", /*classId=*/"Warrior");
    player.Army->Hero->HealthLostInLastBattle = 0.5f; // The battle was not won.
    EXPECT_TRUE(Counts(anyBattle));
    EXPECT_FALSE(Counts(onlyVictories));

    player.Army->Hero->HealthLostInLastBattle = 0; // The battle was won.
    EXPECT_TRUE(Counts(onlyVictories));
}

TEST_F(BattleTaskTest, DamageTaskCountsBattlesWithMatchingSurvivors)
{
    using Deal = DealDamageGameTaskData;
    SetArmy("Emperor", "Knight", /*originId=*/"Empire", /*classId=*/"Warrior");
    Deal withoutCondition;
    EXPECT_FALSE(Counts(withoutCondition)) << "Without a condition, no battle counts.";
    EXPECT_TRUE(Counts<Deal>(&Deal::ChampionCondition, "Knight"));
    EXPECT_FALSE(Counts<Deal>(&Deal::ChampionCondition, "Ranger"));
    EXPECT_TRUE(Counts<Deal>(&Deal::HeroCondition, "Emperor"));
    EXPECT_FALSE(Counts<Deal>(&Deal::HeroCondition, "Druid"));
    EXPECT_TRUE(Counts<Deal>(&Deal::OriginCondition, "Empire"));
    EXPECT_FALSE(Counts<Deal>(&Deal::OriginCondition, "Forest"));
    EXPECT_TRUE(Counts<Deal>(&Deal::ClassCondition, "Warrior"));
    EXPECT_FALSE(Counts<Deal>(&Deal::ClassCondition, "Priest"));

    details.AllyTeamStats[0]->IsDead = true;
    EXPECT_FALSE(Counts<Deal>(&Deal::ChampionCondition, "Knight")) << "The knight has not survived the battle.";

    details.AllyTeamStats[0]->IsDead = false;
    EXPECT_TRUE(Counts<Deal>(&Deal::HeroCondition, "Emperor"));
    details.AllyTeamStats = nullptr;
    EXPECT_FALSE(Counts<Deal>(&Deal::HeroCondition, "Emperor")) << "The battle has no statistics.";
}

TEST(GameTaskData, ArtifactTaskCountsOnlyTheHighestTier)
{
    ClaimArtifactGameTaskData task;
    task.Amount = 5;
    task.OnClaimArtifact(/*artifactTier=*/1);
    task.OnClaimArtifact(/*artifactTier=*/2);
    EXPECT_EQ(task.Count, 0);
    task.OnClaimArtifact(/*artifactTier=*/3);
    EXPECT_EQ(task.Count, 1);
}

TEST(GameTaskData, EventTaskCountsOnlyWonDungeons)
{
    const auto dungeon = New<DungeonEventData>();
    const auto otherEvent = New<EventData>();
    PlayEventGameTaskData task;
    task.Amount = 5;
    task.OnEventCompleted(/*didWin=*/true, otherEvent.Get());
    task.OnEventCompleted(/*didWin=*/true, nullptr);
    task.OnEventCompleted(/*didWin=*/false, dungeon.Get());
    EXPECT_EQ(task.Count, 0);
    task.OnEventCompleted(/*didWin=*/true, dungeon.Get());
    EXPECT_EQ(task.Count, 1);
}

TEST(GameTaskData, TournamentTaskMayCountOnlyVictories)
{
    PlayTournamentGameTaskData task;
    task.Amount = 5;
    task.WinCondition = true;
    task.OnEndTournament(/*didWin=*/false);
    EXPECT_EQ(task.Count, 0);
    task.OnEndTournament(/*didWin=*/true);
    EXPECT_EQ(task.Count, 1);
}

TEST(GameTaskData, UpgradeTaskCountsItsKindOfCharacter)
{
    using enum Config::UpgradeCharacterType;
    struct Case
    {
        Config::UpgradeCharacterType condition;
        int countAfterChampion;
        int countAfterHero;
    };
    const Case cases[] = {
        {.condition = Champion, .countAfterChampion = 1, .countAfterHero = 1},
        {.condition = Hero, .countAfterChampion = 0, .countAfterHero = 1},
        {.condition = Any, .countAfterChampion = 1, .countAfterHero = 2},
    };
    for (const Case& test : cases)
    {
        SCOPED_TRACE(NameOfValue(test.condition));
        UpgradeCharacterGameTaskData task;
        task.Amount = 5;
        task.UpgradeCharacterTypeCondition = test.condition;
        task.OnUpgradeCharacter(Champion);
        EXPECT_EQ(task.Count, test.countAfterChampion);
        task.OnUpgradeCharacter(Hero);
        EXPECT_EQ(task.Count, test.countAfterHero);
    }
}

TEST(GameTaskData, RankTaskIsDoneAtItsRank)
{
    Config::RankCatalogEntry silver, gold;
    silver.id = "Silver";
    gold.id = "Gold";
    Config::RanksCatalog ranks;
    ranks.entries = {&silver, &gold};
    Config::Catalogs catalogs;
    catalogs.RanksCatalog = &ranks;

    ReachNextRankGameTaskData task;
    task.Amount = 1;
    task.RankToReach = "Gold";
    task.OnRankReached("Silver", catalogs);
    EXPECT_FALSE(task.IsDone());
    task.OnRankReached("Gold", catalogs);
    EXPECT_TRUE(task.IsDone());
}

TEST(GameTaskData, DescriptionsContainTheConditions)
{
    PlayBattleGameTaskData task;
    task.Id = "win";
    task.Amount = 3;
    task.OriginCondition = "Empire";
    EXPECT_EQ(task.ToString(), "Id: win, Amount: 3, Collected: False, WinCondition: False, OriginCondition: Empire");
    EXPECT_EQ(task.AnalyticsDescription(), "Id: win, Amount: 3, OriginCondition: Empire");
}

}
