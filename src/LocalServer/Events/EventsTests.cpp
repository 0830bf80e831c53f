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
    // This prestige unlocks the daily events, the dungeon and the first limited-time event, "ZombieApocalypse".
    EventsTest() { ReachPrestige(650); }

    // Generates an army with a fixed hero. `champions` is a JSON list without its brackets.
    Ref<BattleData> GenerateBattle(const std::string& champions)
    {
        const auto config = ReadJson<BattleGenerationConfig>(
            R"({"Hero": {"Id": "IceHero", "Level": 20}, "ForceUniqueChampions": true, "Champions": [)" + champions +
                "]}",
            {.memberNames = true});
        return BattleGenerator(catalogs, catalogs.ArenasCatalog->GetEntry("EmpireArena")->BoardSpecification())
            .Generate(*config, 1);
    }

    // The player enters this week's dungeon and wins on the first island.
    void WinFirstIsland()
    {
        // Before the end of the first tournament, all rewards are those of the tutorial.
        application.OnboardingContext.CompletePvpTournament();
        updater.Reset();
        events.EventInProgress = events.DungeonEvent->Guid;
        events.DungeonEvent->Map->Blocks[0]->Nodes[0]->NodeState = DungeonNodeState::Won;
    }

    const Tovrask::Bravadon::Config::Catalogs& catalogs = application.Catalogs;
    EventsData& events = *player->Events;
    EventsUpdater updater{application, user};
};

// one value for each league with events, and one beyond the last league
constexpr int PrestigeByLeague[] = {650, 1000, 2000, 4500, 5600, 10'000, 14'000};

TEST_F(EventsTest, EveryEventCanBeGeneratedInEveryLeague)
{
    for (const int prestige : PrestigeByLeague)
    {
        ReachPrestige(prestige);
        for (const auto& config :
            application.Configurations.Get(&CdnItemConfigs::EventTemplatesConfig)->TournamentEventTemplates)
        {
            EXPECT_TRUE(catalogs.EventsCatalog->GetEntry(config->EventCreativeId)) << config->Id;
            // Events do not repeat the modifiers of the last days, so an event could run out of modifiers.
            for (int day = 0; day < 8; ++day)
                EXPECT_NO_THROW(GenerateEvent(*config, *player, catalogs)) << config->Id << " at " << prestige;
        }
    }
}

TEST_F(EventsTest, TheDungeonCanBeGeneratedInEveryLeague)
{
    for (const int prestige : PrestigeByLeague)
    {
        ReachPrestige(prestige);
        events.DungeonEvent = nullptr;
        updater.Reset();
        ASSERT_TRUE(events.DungeonEvent) << prestige;
        for (const auto& block : events.DungeonEvent->Map->Blocks)
        {
            EXPECT_TRUE(block->Nodes[0]->IsFirst);
            for (const auto& node : block->Nodes)
                if (!node->AreSpecialOpponents)
                    EXPECT_EQ(std::ssize(node->Opponents[0]->Battles[0]->Army->Champions), node->ArmySizeLimit);
        }
    }
}

TEST_F(EventsTest, AnEndedEventStaysUntilThePlayerLeavesIt)
{
    SetZone("UTC");
    updater.Reset();
    const Ref<EventData> daily = events.DailyEvents[0];
    EXPECT_EQ(daily->StartDate, DateTime(2030, 1, 15, 3, 0, 0)) << "Events change at 03:00.";
    EXPECT_EQ(daily->EndDate, DateTime(2030, 1, 16, 3, 0, 0));

    events.EventInProgress = daily->Guid;
    PassTime(TimeSpan::FromDays(1));
    updater.Reset();
    ASSERT_EQ(events.DailyEvents.size(), 1u);
    EXPECT_EQ(events.DailyEvents[0], daily);
    EXPECT_TRUE(daily->HasEventEnded);

    events.EventInProgress = "";
    updater.Reset();
    EXPECT_NE(events.DailyEvents[0], daily);
}

TEST_F(EventsTest, AForcedEventKeepsTheEventInProgress)
{
    SetZone("UTC");
    PassTime(TimeSpan::FromDays(1)); // On Wednesdays, there is a limited-time event for this player.
    updater.Reset();
    const Ref<EventData> inProgress = events.LimitedTimeModeEvents[0];
    events.EventInProgress = inProgress->Guid;

    updater.ForceLimitedTimeEvent("GiantHunt");
    updater.Reset();
    ASSERT_EQ(events.LimitedTimeModeEvents.size(), 2u);
    EXPECT_EQ(events.LimitedTimeModeEvents[0], inProgress);
    EXPECT_EQ(events.LimitedTimeModeEvents[1]->EventId, "GiantHunt");
    EXPECT_EQ(events.LimitedTimeModeEvents[1]->State, EventState::Active);
}

TEST_F(EventsTest, TheAnnouncedEventChangesOnlyWithTheSchedule)
{
    SetZone("UTC");
    EventsStateModel hub(application, user);
    hub.Refresh();
    constexpr int LimitedTimeCell = 2; // The cells of the daily event and the dungeon come first.
    const std::optional<DateTime> promised = hub.GetEventCellDataByIndex(LimitedTimeCell).TimerDate;

    updater.Reset(); // The event of this Tuesday is still locked, so the event of Wednesday is announced.
    const Ref<EventData> announced = events.LimitedTimeModeEvents[0];
    EXPECT_EQ(announced->StartDate, promised);
    EXPECT_EQ(announced->State, EventState::Upcoming);
    EXPECT_EQ(announced->StartDate->DayOfWeek(), DayOfWeek::Wednesday);
    updater.Reset();
    EXPECT_EQ(events.LimitedTimeModeEvents[0], announced);

    SetTable(&CdnItemConfigs::EventsScheduleConfig,
        R"({"LimitedTimeModeWeeklyRotation": [{"DayOfWeek": "Friday", "EventTemplates": [{"Id": "ZombieApocalypse"}]}]})");
    updater.Reset();
    ASSERT_EQ(events.LimitedTimeModeEvents.size(), 1u);
    const DateTime friday(2030, 1, 18, 3, 0, 0);
    EXPECT_EQ(events.LimitedTimeModeEvents[0]->StartDate, friday);
}

TEST_F(EventsTest, EventsLast25HoursWhenSummerTimeEnds)
{
    SetZone("CET-1CEST,M3.5.0,M10.5.0/3"); // Central Europe
    PassTime(DateTime(2030, 10, 26, 12, 0, 0, DateTimeKind::Utc) - DateTime::UtcNow());
    ReachPrestige(2900); // unlocks all limited-time events
    updater.Reset();
    const Ref<EventData> daily = events.DailyEvents[0];
    const Ref<EventData> limited = events.LimitedTimeModeEvents[0];
    const DateTime nextDay(2030, 10, 27, 2, 0, 0, DateTimeKind::Utc); // 03:00 in winter time
    for (const Ref<EventData>& event : {daily, limited})
    {
        EXPECT_EQ(event->State, EventState::Active);
        EXPECT_EQ(event->StartDate, nextDay.AddHours(-25));
        EXPECT_EQ(event->EndDate, nextDay);
    }

    PassTime(nextDay.AddMinutes(-30) - DateTime::UtcNow());
    updater.Reset();
    EXPECT_EQ(events.DailyEvents[0], daily);
    EXPECT_EQ(events.LimitedTimeModeEvents[0], limited);

    PassTime(TimeSpan::FromHours(1));
    updater.Reset();
    EXPECT_EQ(events.DailyEvents[0]->StartDate, nextDay);
}

TEST_F(EventsTest, AFaultyEventAffectsNothingElse)
{
    SetTable(&CdnItemConfigs::EventsScheduleConfig, R"({"DailyEvents": [{"Id": "faulty"}]})");
    // The event needs two modifiers. It can have only one of these, because both are for knights.
    SetTable(&CdnItemConfigs::EventTemplatesConfig, R"({"TournamentEventTemplates": [{"Id": "faulty",
        "EventTournamentParameters": {"AmountOfModifiers": 2,
            "WeightedTournamentTypeConfigs": [{"Value": {"TournamentTypeId": "gauntlet"}}],
            "ModifierTemplates": [{"Id": "Fervour", "ClassOriginId": "Knight", "Amount": 5},
                                  {"Id": "ClassLimit", "ClassOriginId": "Knight", "AllowedChampions": 1}]}}]})");
    updater.Reset();
    updater.Reset(); // The same error is reported only once.

    EXPECT_EQ(TakeReport(), "ArgumentException: Only generated 1/2 eligible modifiers from 2 available ones.");
    EXPECT_TRUE(events.DailyEvents.empty());
    EXPECT_TRUE(events.EventsHistory[0]->ModifierCooldowns.empty()) << "The event must use up no modifier.";
    EXPECT_TRUE(events.DungeonEvent) << "The dungeon must start anyway.";
}

TEST_F(EventsTest, FourEventsInARowHaveDifferentModifiers)
{
    const auto templates = application.Configurations.Get(&CdnItemConfigs::EventTemplatesConfig);
    const auto config = templates->GetConfigById("sword_army"); // has one of four modifiers
    std::set<std::string> modifiers;
    for (int day = 0; day < 4; ++day)
        modifiers.insert(GenerateEvent(*config, *player, catalogs)->TournamentParameters->Modifiers[0]->ToString());
    EXPECT_EQ(modifiers.size(), 4u) << "A modifier must not return in the next three events.";
}

TEST_F(EventsTest, DungeonEnergyCarriesOverUpToTheNewMaximum)
{
    const auto config = Clone(application.Configurations.Get(&CdnItemConfigs::DungeonEventConfig));
    application.Configurations.CdnItemConfigs->DungeonEventConfig = config;
    updater.Reset();
    ASSERT_EQ(events.DungeonEvent->CurrentEnergyValue, 5);

    const std::tuple<const char*, int, int, bool> cases[] = {
        {"5 energy points are too many for the new maximum", 3, 3, false},
        {"3 energy points are less than the new maximum, so they refill", 6, 3, true},
    };
    for (const auto& [name, maximum, energy, isRefilling] : cases)
    {
        config->MaximumEnergy = maximum;
        events.DungeonEvent->State = EventState::Completed;
        updater.Reset();
        EXPECT_EQ(events.DungeonEvent->State, EventState::Active) << name;
        EXPECT_EQ(events.DungeonEvent->CurrentEnergyValue, energy) << name;
        EXPECT_EQ(events.DungeonEvent->NextEnergyResetTime.has_value(), isRefilling) << name;
    }
}

TEST_F(EventsTest, LastWeeksDungeonEndsWhenTheGameStarts)
{
    updater.Reset();
    const Ref<DungeonEventData> dungeon = events.DungeonEvent;
    events.EventInProgress = dungeon->Guid;
    PassTime(TimeSpan::FromDays(7));
    LoadConfiguration();
    updater.Reset();
    EXPECT_EQ(events.DungeonEvent, dungeon) << "While the game runs, the player can finish the dungeon.";

    updater.ResetOnStartup();
    updater.Reset();
    EXPECT_EQ(events.EventInProgress, "");
    EXPECT_NE(events.DungeonEvent->Guid, dungeon->Guid);

    PassTime(TimeSpan::FromDays(7));
    LoadConfiguration();
    updater.Reset();
    ASSERT_EQ(events.PendingEndedEvents.size(), 1u) << "After several weeks, the player is told only once.";
    EXPECT_EQ(events.PendingEndedEvents[0], "Dungeons");
}

TEST_F(EventsTest, ACompletedDungeonIsRewardedAfterItsWeek)
{
    WinFirstIsland();
    events.DungeonEvent->State = EventState::Completed;
    PassTime(TimeSpan::FromDays(7));
    LoadConfiguration();
    updater.ResetOnStartup();
    EXPECT_GT(events.UnpaidPrestige, 0);
    EXPECT_EQ(events.EventInProgress, "");
}

TEST_F(EventsTest, AFriendlyBattleDuringADungeonHasNoReward)
{
    WinFirstIsland();
    EXPECT_GT(CalculateCurrentTournamentReward(*player, application).TournamentResultRewardAmount, 0)
        << "The dungeon itself has a reward.";

    const auto friendlyBattle = New<TournamentParametersData>();
    friendlyBattle->TournamentTypeId = "draftDuel";
    player->Tournaments.Add(New<TournamentData>("", friendlyBattle));
    EXPECT_FALSE(CalculateCurrentTournamentReward(*player, application).IsRewardAvailable());
}

TEST_F(EventsTest, AnArmyIsGeneratedAsConfigured)
{
    const Ref<ArmyData> army = GenerateBattle(R"({"Id": "Wolf", "Level": 60, "PositionX": 1, "PositionY": 2})")->Army;
    EXPECT_EQ(army->GetChampionAtTile(1, 2)->Level, 60);
    EXPECT_EQ(army->Hero->Level, 15) << "The configured level 20 is too high for a hero.";
}

TEST_F(EventsTest, AnImpossibleArmyIsReported)
{
    const std::string wolf = R"({"Id": "Wolf", "PositionX": 0, "PositionY": 0})";
    const std::string ice = R"({"Filter": "RandomByOrigin", "Id": "Ice"})";
    const std::tuple<const char*, std::string, const char*> cases[] = {
        {"two champions on one tile", wolf + "," + wolf, "already taken - x: 0 y: 0."},
        {"a position without a row", R"({"Id": "Wolf", "PositionX": 0})", "x: 0 y:  is not inside the board"},
        {"four different champions from Ice, which has only three", ice + "," + ice + "," + ice + "," + ice,
            "filter: RandomByOrigin, id: Ice."},
    };
    for (const auto& [name, champions, expected] : cases)
    {
        Guard([&, text = champions] { GenerateBattle(text); });
        const std::string report = TakeReport();
        EXPECT_NE(report.find(expected), std::string::npos) << name << ": " << report;
    }
}

TEST_F(EventsTest, DungeonArtifactsStopAtTheirHighestTier)
{
    const auto rarities =
        ReadJson<WeightedRarities>(R"([{"Value": "RareRarity", "Weight": 1}])", {.memberNames = true});
    constexpr int ManyArtifacts = 500; // more than all tiers of all rare artifacts together
    const auto artifacts = DrawOpponentArtifacts(ManyArtifacts, rarities, catalogs);
    ASSERT_FALSE(artifacts.empty());
    for (const auto& artifact : artifacts)
        EXPECT_EQ(
            artifact->Count, std::ssize(catalogs.ArtifactsCatalog->GetEntry(artifact->Id)->Specification().Tiers));
}

}

}
