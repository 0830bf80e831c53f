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

// A won battle with the hero "Hero" and the champion "Knight", who has the origin "Empire" and the class "Warrior".
struct BattleTasks : testing::Test
{
    BattleTasks()
    {
        empire.id = "Empire";
        warrior.id = "Warrior";
        knight.id = "Knight";
        knight.origin = &empire;
        knight.championClass = &warrior;
        champions.entries = {&knight};

        player.Army = New<ArmyData>();
        player.Army->Hero = New<HeroData>();
        player.Army->Hero->Id = "Hero";
        player.Army->Champions = {New<PlacedChampionData>()};
        player.Army->Champions[0]->Id = "Knight";
        details.AllyTeamStats = {New<ChampionBattleStatsData>()};
        details.AllyTeamStats[0]->ChampionId = "Knight";
    }

    // Returns whether this battle counts for a task with the given condition.
    template<class Task>
    bool Counts(std::string Task::*condition, const char* value, bool winCondition = false)
    {
        Task task;
        task.Amount = 5;
        if (condition)
            task.*condition = value;
        if constexpr (requires { task.WinCondition; })
            task.WinCondition = winCondition;
        task.OnEndBattle(player, champions, details);
        return task.Count == 1;
    }

    Config::OriginsCatalogEntry empire;
    Config::ClassCatalogEntry warrior;
    Config::ChampionCatalogEntry knight;
    Config::ChampionsCatalog champions;
    TournamentPlayerData player;
    BattleDamageDetailsData details;
};

}

TEST(GameTaskData, CountsUpToItsTargetAndTellsOnce)
{
    GainCurrencyGameTaskData task;
    task.Amount = 100;
    task.CurrencyId = "coins";
    task.SetCount(-5);
    EXPECT_EQ(task.Count, 0);
    EXPECT_FALSE(task.NotificationPending);

    task.SetCount(90);
    task.OnCurrencyChange("coins", 25, false);
    task.OnCurrencyChange("gems", 25, true);
    EXPECT_EQ(task.Count, 90);
    task.OnCurrencyChange("coins", INT32_MAX, true);
    EXPECT_TRUE(task.IsDone());
    EXPECT_TRUE(task.NotificationPending);

    task.NotificationPending = false;
    task.OnCurrencyChange("coins", 25, true);
    EXPECT_FALSE(task.NotificationPending);
}

TEST_F(BattleTasks, CountBattlesOfTheRightFormation)
{
    using Play = PlayBattleGameTaskData;
    EXPECT_TRUE(Counts<Play>(nullptr, ""));
    EXPECT_TRUE(Counts<Play>(&Play::ChampionCondition, "Knight"));
    EXPECT_FALSE(Counts<Play>(&Play::ChampionCondition, "Ranger"));
    EXPECT_TRUE(Counts<Play>(&Play::HeroCondition, "Hero"));
    EXPECT_FALSE(Counts<Play>(&Play::HeroCondition, "Villain"));
    EXPECT_TRUE(Counts<Play>(&Play::OriginCondition, "Empire"));
    EXPECT_FALSE(Counts<Play>(&Play::OriginCondition, "Forest"));
    EXPECT_TRUE(Counts<Play>(&Play::ClassCondition, "Warrior"));
    EXPECT_FALSE(Counts<Play>(&Play::ClassCondition, "Priest"));

    player.Army->Hero->HealthLostInLastBattle = 0.5f; // The battle was not won.
    EXPECT_TRUE(Counts<Play>(&Play::HeroCondition, "Hero"));
    EXPECT_FALSE(Counts<Play>(&Play::HeroCondition, "Hero", true));
}

TEST_F(BattleTasks, CountDamageOfMatchingSurvivors)
{
    using Deal = DealDamageGameTaskData;
    EXPECT_TRUE(Counts<Deal>(&Deal::ChampionCondition, "Knight"));
    EXPECT_TRUE(Counts<Deal>(&Deal::OriginCondition, "Empire"));
    EXPECT_TRUE(Counts<Deal>(&Deal::HeroCondition, "Hero"));
    EXPECT_FALSE(Counts<Deal>(nullptr, "")); // Without a condition, no battle counts.

    details.AllyTeamStats[0]->IsDead = true;
    EXPECT_FALSE(Counts<Deal>(&Deal::ChampionCondition, "Knight"));
    details.AllyTeamStats = nullptr;
    EXPECT_FALSE(Counts<Deal>(&Deal::HeroCondition, "Hero"));
}

TEST(GameTaskData, CountsOnlyWhatItIsAbout)
{
    ClaimArtifactGameTaskData claim;
    claim.Amount = 5;
    for (const int tier : {1, 2, 3})
        claim.OnClaimArtifact(tier);
    EXPECT_EQ(claim.Count, 1);

    PlayEventGameTaskData play;
    play.Amount = 5;
    play.OnEventCompleted(true, New<EventData>().Get());
    play.OnEventCompleted(true, nullptr);
    play.OnEventCompleted(false, New<DungeonEventData>().Get());
    EXPECT_EQ(play.Count, 0);
    play.OnEventCompleted(true, New<DungeonEventData>().Get());
    EXPECT_EQ(play.Count, 1);

    PlayTournamentGameTaskData win;
    win.Amount = 5;
    win.WinCondition = true;
    for (const bool isWon : {false, true})
        win.OnEndTournament(isWon);
    EXPECT_EQ(win.Count, 1);

    using enum Config::UpgradeCharacterType;
    for (const auto& [condition, count] : {std::pair(Champion, 1), {Hero, 1}, {Any, 2}})
    {
        UpgradeCharacterGameTaskData upgrade;
        upgrade.Amount = 5;
        upgrade.UpgradeCharacterTypeCondition = condition;
        for (const auto type : {Champion, Hero})
            upgrade.OnUpgradeCharacter(type);
        EXPECT_EQ(upgrade.Count, count);
    }

    Config::RankCatalogEntry silver, gold;
    silver.id = "Silver";
    gold.id = "Gold";
    Config::RanksCatalog ranks;
    ranks.entries = {&silver, &gold};
    Config::Catalogs catalogs;
    catalogs.RanksCatalog = &ranks;
    ReachNextRankGameTaskData reach;
    reach.Amount = 1;
    reach.RankToReach = "Gold";
    reach.OnRankReached("Silver", catalogs);
    EXPECT_FALSE(reach.IsDone());
    reach.OnRankReached("Gold", catalogs);
    EXPECT_TRUE(reach.IsDone());
}

TEST(GameTaskData, DescribesItself)
{
    PlayBattleGameTaskData task;
    task.Id = "win";
    task.Amount = 3;
    task.OriginCondition = "Empire";
    EXPECT_EQ(task.ToString(), "Id: win, Amount: 3, Collected: False, WinCondition: False, OriginCondition: Empire");
    EXPECT_EQ(task.AnalyticsDescription(), "Id: win, Amount: 3, OriginCondition: Empire");
}

}
