#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventsScheduleConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonBattles.h"
#include "Tovrask.Bravadon.Logic/Events/EventGenerator.h"
#include "Tovrask.Bravadon.Logic/Events/EventsStateModel.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUpdater.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Opponents/OpponentsGenerator.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewards.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

#include <set>

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;

struct EventsTest : Testing::LiveGameTest
{
    EventsTest() { ReachPrestige(650); }

    Ref<BattleData> GenerateBattle(const std::string& champions)
    {
        const auto config = ReadJson<BattleGenerationConfig>(
            R"({"Hero": {"Id": "IceHero", "Level": 20}, "ForceUniqueChampions": true, "Champions": [)" + champions +
                "]}",
            {.memberNames = true});
        return BattleGenerator(catalogs, catalogs.ArenasCatalog->GetEntry("EmpireArena")->BoardSpecification())
            .Generate(*config, 1);
    }

    const Tovrask::Bravadon::Config::Catalogs& catalogs = application.Catalogs;
    EventsData& mine = *player->Events;
    EventsUpdater updater{application, user};
};

TEST_F(EventsTest, EveryAuthoredEventAndTheDungeonCanBeMadeAgainAndAgainInEveryLeague)
{
    for (const int prestige : {650, 1000, 2000, 4500, 10000, 14000})
    {
        ReachPrestige(prestige);
        for (const auto& config :
            application.Configurations.Get(&CdnItemConfigs::EventTemplatesConfig)->TournamentEventTemplates)
        {
            EXPECT_TRUE(catalogs.EventsCatalog->GetEntry(config->EventCreativeId)) << config->Id;
            for (int day = 0; day < 8; ++day)
                EXPECT_NO_THROW(GenerateEvent(*config, *player, catalogs)) << config->Id << " at " << prestige;
        }

        mine.DungeonEvent = nullptr;
        updater.Reset();
        ASSERT_TRUE(mine.DungeonEvent) << prestige;
        for (const auto& block : mine.DungeonEvent->Map->Blocks)
        {
            EXPECT_TRUE(block->Nodes[0]->IsFirst);
            for (const auto& node : block->Nodes)
                if (!node->AreSpecialOpponents)
                    EXPECT_EQ(std::ssize(node->Opponents[0]->Battles[0]->Army->Champions), node->ArmySizeLimit);
        }
    }
}

TEST_F(EventsTest, TheEventThatThePlayerIsInStaysUntilItIsLeft)
{
    SetZone("UTC");
    updater.Reset();
    const Ref<EventData> daily = mine.DailyEvents[0];
    EXPECT_EQ(daily->StartDate, DateTime(2030, 1, 15, 3, 0, 0));
    EXPECT_EQ(daily->EndDate, DateTime(2030, 1, 16, 3, 0, 0));
    mine.EventInProgress = daily->Guid;

    PassTime(TimeSpan::FromDays(1));
    updater.Reset();
    ASSERT_EQ(mine.DailyEvents.size(), 1u);
    EXPECT_TRUE(daily->HasEventEnded);

    const Ref<EventData> limited = mine.LimitedTimeModeEvents[0];
    mine.EventInProgress = limited->Guid;
    updater.ForceLimitedTimeEvent("GiantHunt");
    updater.Reset();
    EXPECT_NE(mine.DailyEvents[0], daily);
    ASSERT_EQ(mine.LimitedTimeModeEvents.size(), 2u);
    EXPECT_EQ(mine.LimitedTimeModeEvents[0], limited);
    EXPECT_EQ(mine.LimitedTimeModeEvents[1]->State, EventState::Active);
}

TEST_F(EventsTest, TheAnnouncedEventChangesOnlyWithTheSchedule)
{
    SetZone("UTC");
    EventsStateModel hub(application, user);
    hub.Refresh();
    // the date that the placeholder for the next event shows
    const std::optional<DateTime> promised = hub.GetEventCellDataByIndex(2).TimerDate;
    updater.Reset(); // Today's event is still locked, so the next event is announced.
    const Ref<EventData> announced = mine.LimitedTimeModeEvents[0];
    EXPECT_EQ(announced->StartDate, promised);
    EXPECT_EQ(announced->State, EventState::Upcoming);
    EXPECT_EQ(announced->StartDate->DayOfWeek(), DayOfWeek::Wednesday);
    updater.Reset();
    EXPECT_EQ(mine.LimitedTimeModeEvents[0], announced);

    SetTable(&CdnItemConfigs::EventsScheduleConfig,
        R"({"LimitedTimeModeWeeklyRotation": [{"DayOfWeek": "Friday", "EventTemplates": [{"Id": "ZombieApocalypse"}]}]})");
    updater.Reset();
    ASSERT_EQ(mine.LimitedTimeModeEvents.size(), 1u);
    EXPECT_EQ(mine.LimitedTimeModeEvents[0]->StartDate, DateTime(2030, 1, 18, 3, 0, 0));
}

TEST_F(EventsTest, EventsLastAsLongAsTheirDayAlsoWhenSummerTimeEnds)
{
    SetZone("CET-1CEST,M3.5.0,M10.5.0/3");
    // The game day that begins on this date has 25 hours.
    PassTime(DateTime(2030, 10, 26, 12, 0, 0, DateTimeKind::Utc) - DateTime::UtcNow());
    ReachPrestige(2900);
    updater.Reset();
    const Ref<EventData> daily = mine.DailyEvents[0];
    const Ref<EventData> limited = mine.LimitedTimeModeEvents[0];
    const DateTime nextDay(2030, 10, 27, 2, 0, 0, DateTimeKind::Utc);
    for (const Ref<EventData>& event : {daily, limited})
    {
        EXPECT_EQ(event->State, EventState::Active);
        EXPECT_EQ(event->StartDate, nextDay.AddHours(-25));
        EXPECT_EQ(event->EndDate, nextDay);
    }
    PassTime(nextDay.AddMinutes(-30) - DateTime::UtcNow());
    updater.Reset();
    EXPECT_EQ(mine.DailyEvents[0], daily);
    EXPECT_EQ(mine.LimitedTimeModeEvents[0], limited);

    PassTime(TimeSpan::FromHours(1));
    updater.Reset();
    EXPECT_EQ(mine.DailyEvents[0]->StartDate, nextDay);
}

TEST_F(EventsTest, AnEventThatCannotBeMadeUsesUpNoModifiersAndStopsNoOther)
{
    SetTable(&CdnItemConfigs::EventsScheduleConfig, R"({"DailyEvents": [{"Id": "greedy"}]})");
    SetTable(&CdnItemConfigs::EventTemplatesConfig, R"({"TournamentEventTemplates": [{"Id": "greedy",
        "EventTournamentParameters": {"AmountOfModifiers": 2,
            "WeightedTournamentTypeConfigs": [{"Value": {"TournamentTypeId": "gauntlet"}}],
            "ModifierTemplates": [{"Id": "Fervour", "ClassOriginId": "Knight", "Amount": 5},
                                  {"Id": "ClassLimit", "ClassOriginId": "Knight", "AllowedChampions": 1}]}}]})");
    updater.Reset();
    updater.Reset();

    EXPECT_EQ(TakeReport(), "ArgumentException: Only generated 1/2 eligible modifiers from 2 available ones.");
    EXPECT_TRUE(mine.DailyEvents.empty());
    EXPECT_TRUE(mine.EventsHistory[0]->ModifierCooldowns.empty());
    EXPECT_TRUE(mine.DungeonEvent);
}

TEST_F(EventsTest, AModifierRestsForThreeEvents)
{
    const auto config =
        application.Configurations.Get(&CdnItemConfigs::EventTemplatesConfig)->GetConfigById("sword_army");
    std::set<std::string> favoured;
    for (int day = 0; day < 4; ++day)
        favoured.insert(GenerateEvent(*config, *player, catalogs)->TournamentParameters->Modifiers[0]->ToString());
    EXPECT_EQ(favoured.size(), 4u);
}

TEST_F(EventsTest, ACompletedDungeonHandsItsEnergyOnWithinTheNewMaximum)
{
    const auto config = Clone(application.Configurations.Get(&CdnItemConfigs::DungeonEventConfig));
    application.Configurations.CdnItemConfigs->DungeonEventConfig = config;
    updater.Reset();
    for (const auto& [maximum, energy, isRefilling] : {std::tuple{3, 3, false}, {6, 3, true}})
    {
        config->MaximumEnergy = maximum;
        mine.DungeonEvent->State = EventState::Completed;
        updater.Reset();
        EXPECT_EQ(mine.DungeonEvent->State, EventState::Active);
        EXPECT_EQ(mine.DungeonEvent->CurrentEnergyValue, energy);
        EXPECT_EQ(mine.DungeonEvent->NextEnergyResetTime.has_value(), isRefilling);
    }
}

TEST_F(EventsTest, LastWeeksDungeonEndsAtTheStartEvenWithThePlayerInIt)
{
    updater.Reset();
    const Ref<DungeonEventData> dungeon = mine.DungeonEvent;
    mine.EventInProgress = dungeon->Guid;
    PassTime(TimeSpan::FromDays(7));
    LoadConfiguration();
    updater.Reset();
    EXPECT_EQ(mine.DungeonEvent, dungeon);

    updater.ResetOnStartup();
    updater.Reset();
    EXPECT_EQ(mine.EventInProgress, "");
    EXPECT_NE(mine.DungeonEvent->Guid, dungeon->Guid);

    PassTime(TimeSpan::FromDays(7));
    LoadConfiguration();
    updater.Reset();
    ASSERT_EQ(mine.PendingEndedEvents.size(), 1u) << "After several weeks, the player is told only once.";
    EXPECT_EQ(mine.PendingEndedEvents[0], "Dungeons");
}

TEST_F(EventsTest, ADungeonThatWasPlayedToItsEndStillPaysAfterItsWeek)
{
    application.OnboardingContext.CompletePvpTournament();
    updater.Reset();
    mine.EventInProgress = mine.DungeonEvent->Guid;
    mine.DungeonEvent->Map->Blocks[0]->Nodes[0]->NodeState = DungeonNodeState::Won;
    mine.DungeonEvent->State = EventState::Completed;
    PassTime(TimeSpan::FromDays(7));
    LoadConfiguration();
    updater.ResetOnStartup();
    EXPECT_GT(mine.UnpaidPrestige, 0);
    EXPECT_EQ(mine.EventInProgress, "");
}

TEST_F(EventsTest, WhoFightsAFriendOnTheWayThroughADungeonIsNotPaidForTheDungeon)
{
    application.OnboardingContext.CompletePvpTournament();
    updater.Reset();
    mine.EventInProgress = mine.DungeonEvent->Guid;
    mine.DungeonEvent->Map->Blocks[0]->Nodes[0]->NodeState = DungeonNodeState::Won;
    EXPECT_GT(CalculateCurrentTournamentReward(*player, application).TournamentResultRewardAmount, 0);

    const auto duel = New<TournamentParametersData>();
    duel->TournamentTypeId = "draftDuel";
    player->Tournaments.Add(New<TournamentData>("", duel));
    EXPECT_FALSE(CalculateCurrentTournamentReward(*player, application).IsRewardAvailable());
}

TEST_F(EventsTest, AnArmyIsMadeAsDescribedOrNotAtAll)
{
    const Ref<ArmyData> army = GenerateBattle(R"({"Id": "Wolf", "Level": 60, "PositionX": 1, "PositionY": 2})")->Army;
    EXPECT_EQ(army->Hero->Level, 15);
    EXPECT_EQ(army->GetChampionAtTile(1, 2)->Level, 60);

    const std::string wolf = R"({"Id": "Wolf", "PositionX": 0, "PositionY": 0},)";
    const std::string ice = R"({"Filter": "RandomByOrigin", "Id": "Ice"},)";
    const std::pair<std::string, const char*> cases[] = {
        {wolf + wolf, "already taken - x: 0 y: 0."},
        {R"({"Id": "Wolf", "PositionX": 0},)", "x: 0 y:  is not inside the board"},
        {ice + ice + ice + ice, "filter: RandomByOrigin, id: Ice."},
    };
    for (const auto& [champions, expected] : cases)
    {
        Guard([&, text = champions] { GenerateBattle(text.substr(0, text.size() - 1)); });
        EXPECT_NE(TakeReport().find(expected), std::string::npos) << expected;
    }
}

TEST_F(EventsTest, DungeonArtifactsStopAtTheirHighestTier)
{
    const auto rarities =
        ReadJson<WeightedRarities>(R"([{"Value": "RareRarity", "Weight": 1}])", {.memberNames = true});
    const auto artifacts = DrawOpponentArtifacts(500, rarities, catalogs);
    ASSERT_FALSE(artifacts.empty());
    for (const auto& artifact : artifacts)
        EXPECT_EQ(
            artifact->Count, std::ssize(catalogs.ArtifactsCatalog->GetEntry(artifact->Id)->Specification().Tiers));
}

}

}
