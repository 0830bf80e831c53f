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
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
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
#include "Tovrask.Bravadon.Logic/PowerLevel/DpsEnduranceAdjuster.h"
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

    // Ends old events and starts new ones, as the game does when a new day begins.
    void UpdateEvents() { updater.Reset(); }

    // The server's configuration contains the dungeon of the current week.
    void StartNextWeek()
    {
        PassTime(TimeSpan::FromDays(7));
        LoadConfiguration();
    }

    // `champions` is a JSON list without its brackets. No champion can be drawn twice.
    Ref<ArmyData> GenerateArmy(const std::string& champions, int heroLevel = 1)
    {
        const auto config = ReadJson<BattleGenerationConfig>(
            R"({"Hero": {"Id": "IceHero"}, "ForceUniqueChampions": true, "Champions": [)" + champions + "]}",
            {.memberNames = true});
        config->Hero->Level = heroLevel;
        return BattleGenerator(catalogs, catalogs.ArenasCatalog->GetEntry("EmpireArena")->BoardSpecification())
            .Generate(*config, 1)
            ->Army;
    }

    // Returns the reason why this army cannot be generated.
    std::string GetArmyError(const std::string& champions)
    {
        Guard([&] { GenerateArmy(champions); });
        return TakeReport();
    }

    // The player enters this week's dungeon and wins on the first island.
    void WinFirstIsland()
    {
        // Before the end of the first tournament, all rewards are those of the tutorial.
        application.OnboardingContext.CompletePvpTournament();
        UpdateEvents();
        events.EventInProgress = events.DungeonEvent->Guid;
        events.DungeonEvent->Map->Blocks[0]->Nodes[0]->NodeState = DungeonNodeState::Won;
    }

    const Tovrask::Bravadon::Config::Catalogs& catalogs = application.Catalogs;
    const Ref<EventTemplatesConfig> templates = application.Configurations.Get(&CdnItemConfigs::EventTemplatesConfig);
    EventsData& events = *player->Events;
    EventsUpdater updater{application, user};
};

// one value for each league with events, and one beyond the last league
constexpr int PrestigeByLeague[] = {650, 1000, 2000, 4500, 5600, 10'000, 14'000};

TEST_F(EventsTest, EveryEventCanBeGeneratedInEveryLeague)
{
    ASSERT_FALSE(templates->TournamentEventTemplates.empty());
    for (const int prestige : PrestigeByLeague)
    {
        ReachPrestige(prestige);
        for (const auto& config : templates->TournamentEventTemplates)
        {
            // A modifier that was drawn is not available for the next three events. So after some days, an event could
            // run out of modifiers.
            for (int day = 0; day < 8; ++day)
                EXPECT_NO_THROW(GenerateEvent(*config, *player, catalogs)) << config->Id << " at " << prestige;
        }
    }
}

TEST_F(EventsTest, EveryEventHasAPictureAndTexts)
{
    ASSERT_FALSE(templates->TournamentEventTemplates.empty());
    for (const auto& config : templates->TournamentEventTemplates)
    {
        SCOPED_TRACE(config->Id);
        const auto* event = catalogs.EventsCatalog->GetEntry(config->EventCreativeId);
        ASSERT_TRUE(event);
        EXPECT_TRUE(event->eventCreativeConfig.eventsCreativeBackgroundReference.RuntimeKeyIsValid());
        EXPECT_NE(event->eventCreativeConfig.eventTitleLocalizationKey, "");
        EXPECT_NE(event->eventCreativeConfig.eventDescriptionLocalizationKey, "");
    }
}

TEST_F(EventsTest, EveryLeagueGetsAValidDungeon)
{
    for (const int prestige : PrestigeByLeague)
    {
        SCOPED_TRACE(prestige);
        ReachPrestige(prestige);
        events.DungeonEvent = nullptr;
        UpdateEvents();
        ASSERT_TRUE(events.DungeonEvent);
        ASSERT_FALSE(events.DungeonEvent->Map->Blocks.empty());
        for (const auto& block : events.DungeonEvent->Map->Blocks)
        {
            EXPECT_TRUE(block->Nodes[0]->IsFirst) << "The player enters a block at its first node.";
            for (const auto& node : block->Nodes)
            {
                if (node->AreSpecialOpponents)
                    continue; // The size of these armies is configured separately.
                EXPECT_EQ(std::ssize(node->Opponents[0]->Battles[0]->Army->Champions), node->ArmySizeLimit)
                    << "The opponent must have as many champions as the player.";
            }
        }
    }
}

TEST_F(EventsTest, OpponentsInADungeonGrowWithThePlayer)
{
    // Returns how much damage the opponent on each island of a new dungeon causes in a second.
    const auto measureNewDungeon = [this](int championLevel)
    {
        for (const auto& [id, champion] : player->UnlockedChampionLevels)
            champion->Level = championLevel;
        events.DungeonEvent = nullptr;
        UpdateEvents();
        std::map<std::string, float> damages;
        for (const auto& block : events.DungeonEvent->Map->Blocks)
            for (const auto& node : block->Nodes)
                damages[node->Id] = DpsEnduranceAdjuster::GetDps(*node->Opponents[0]->Battles[0]->Army, catalogs);
        return damages;
    };
    const auto forBeginner = measureNewDungeon(/*championLevel=*/1);
    const auto forExpert = measureNewDungeon(/*championLevel=*/50);
    // The factor is low, because the second dungeon has other champions, which may cause less damage.
    for (const auto& [island, damage] : forBeginner)
        EXPECT_GT(forExpert.at(island), 1.5f * damage) << island;
}

TEST_F(EventsTest, ADailyEventStartsAndEndsAt3OClock)
{
    SetZone("UTC");
    ASSERT_EQ(DateTime::UtcNow().Date(), DateTime(2030, 1, 15));
    UpdateEvents();
    EXPECT_EQ(events.DailyEvents[0]->StartDate, DateTime(2030, 1, 15, 3, 0, 0));
    EXPECT_EQ(events.DailyEvents[0]->EndDate, DateTime(2030, 1, 16, 3, 0, 0));
}

TEST_F(EventsTest, AnEndedEventStaysUntilThePlayerLeavesIt)
{
    UpdateEvents();
    const Ref<EventData> daily = events.DailyEvents[0];
    events.EventInProgress = daily->Guid;
    PassTime(TimeSpan::FromDays(1));
    UpdateEvents();
    ASSERT_EQ(events.DailyEvents.size(), 1u);
    EXPECT_EQ(events.DailyEvents[0], daily);
    EXPECT_TRUE(daily->HasEventEnded);

    events.EventInProgress = ""; // The player has left the event.
    UpdateEvents();
    EXPECT_NE(events.DailyEvents[0], daily);
}

TEST_F(EventsTest, AForcedEventKeepsTheEventInProgress)
{
    SetZone("UTC");
    PassTime(TimeSpan::FromDays(1)); // On Wednesdays, there is a limited-time event for this player.
    UpdateEvents();
    const Ref<EventData> inProgress = events.LimitedTimeModeEvents[0];
    events.EventInProgress = inProgress->Guid;

    updater.ForceLimitedTimeEvent("GiantHunt");
    UpdateEvents();
    ASSERT_EQ(events.LimitedTimeModeEvents.size(), 2u);
    EXPECT_EQ(events.LimitedTimeModeEvents[0], inProgress);
    EXPECT_EQ(events.LimitedTimeModeEvents[1]->EventId, "GiantHunt");
    EXPECT_EQ(events.LimitedTimeModeEvents[1]->State, EventState::Active);
}

TEST_F(EventsTest, TheEventsScreenShowsWhenTheNextEventStarts)
{
    SetZone("UTC");
    EventsStateModel screen(application, user);
    screen.Refresh();                  // The next event is not generated yet, so a placeholder shows its date.
    constexpr int LimitedTimeCell = 2; // The cells of the daily event and the dungeon come first.
    const std::optional<DateTime> shown = screen.GetEventCellDataByIndex(LimitedTimeCell).TimerDate;

    UpdateEvents();
    const Ref<EventData> next = events.LimitedTimeModeEvents[0];
    EXPECT_EQ(next->StartDate, shown);
    EXPECT_EQ(next->State, EventState::Upcoming);
    EXPECT_EQ(next->StartDate->DayOfWeek(), DayOfWeek::Wednesday)
        << "Today is Tuesday, but the player has not unlocked the event of this Tuesday.";
}

TEST_F(EventsTest, ACompletedEventMovesToTheEndOfTheScreen)
{
    UpdateEvents();
    EventData& daily = *events.DailyEvents[0];
    EventsStateModel screen(application, user);
    screen.Refresh();
    EXPECT_EQ(screen.GetEventCellDataByIndex(0).EventCreativeId, daily.EventCreativeId);

    daily.State = EventState::Completed;
    screen.Refresh();
    EXPECT_EQ(screen.GetEventCellDataByIndex(screen.GetCountOfEvents() - 1).EventCreativeId, daily.EventCreativeId);
}

TEST_F(EventsTest, AnUpcomingEventChangesOnlyWithTheSchedule)
{
    SetZone("UTC");
    UpdateEvents();
    const Ref<EventData> upcoming = events.LimitedTimeModeEvents[0];
    ASSERT_EQ(upcoming->State, EventState::Upcoming);
    UpdateEvents();
    EXPECT_EQ(events.LimitedTimeModeEvents[0], upcoming);

    SetTable(&CdnItemConfigs::EventsScheduleConfig,
        R"({"LimitedTimeModeWeeklyRotation": [{"DayOfWeek": "Friday", "EventTemplates": [{"Id": "ZombieApocalypse"}]}]})");
    UpdateEvents();
    ASSERT_EQ(events.LimitedTimeModeEvents.size(), 1u);
    const DateTime friday(2030, 1, 18, 3, 0, 0); // Events start at 3 o'clock.
    EXPECT_EQ(events.LimitedTimeModeEvents[0]->StartDate, friday);
}

TEST_F(EventsTest, EventsLast25HoursWhenSummerTimeEnds)
{
    // The test begins on the last day of summer time in Central Europe.
    SetZone("CET-1CEST,M3.5.0,M10.5.0/3");
    PassTime(DateTime(2030, 10, 26, 12, 0, 0, DateTimeKind::Utc) - DateTime::UtcNow());
    ReachPrestige(2900); // unlocks all limited-time events
    UpdateEvents();
    const Ref<EventData> daily = events.DailyEvents[0];
    const Ref<EventData> limited = events.LimitedTimeModeEvents[0];
    // New events start at 03:00 local time. This is 01:00 UTC in summer time, but 02:00 UTC in winter time.
    const DateTime nextDay(2030, 10, 27, 2, 0, 0, DateTimeKind::Utc);
    for (const Ref<EventData>& event : {daily, limited})
    {
        EXPECT_EQ(event->State, EventState::Active);
        EXPECT_EQ(event->StartDate, nextDay.AddHours(-25));
        EXPECT_EQ(event->EndDate, nextDay);
    }

    // In the last hour, the events must not be replaced.
    PassTime(nextDay.AddMinutes(-30) - DateTime::UtcNow());
    UpdateEvents();
    EXPECT_EQ(events.DailyEvents[0], daily);
    EXPECT_EQ(events.LimitedTimeModeEvents[0], limited);

    PassTime(TimeSpan::FromHours(1));
    UpdateEvents();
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
    UpdateEvents();
    UpdateEvents(); // The same error is reported only once.

    EXPECT_EQ(TakeReport(), "ArgumentException: Only generated 1/2 eligible modifiers from 2 available ones.");
    EXPECT_TRUE(events.DailyEvents.empty());
    EXPECT_TRUE(events.EventsHistory[0]->ModifierCooldowns.empty()) << "The event must use up no modifier.";
    EXPECT_TRUE(events.DungeonEvent) << "The dungeon must start anyway.";
}

TEST_F(EventsTest, FourEventsInARowHaveDifferentModifiers)
{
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
    config->MaximumEnergy = 5;
    UpdateEvents();
    ASSERT_EQ(events.DungeonEvent->CurrentEnergyValue, 5) << "The first dungeon starts with full energy.";

    const std::tuple<const char*, int, int, bool> cases[] = {
        {"5 energy points are too many for the new maximum", 3, 3, false},
        {"3 energy points are less than the new maximum, so they refill", 6, 3, true},
    };
    for (const auto& [name, maximum, energy, isRefilling] : cases)
    {
        config->MaximumEnergy = maximum;
        events.DungeonEvent->State = EventState::Completed; // The next dungeon replaces a completed one.
        UpdateEvents();
        EXPECT_EQ(events.DungeonEvent->State, EventState::Active) << name;
        EXPECT_EQ(events.DungeonEvent->CurrentEnergyValue, energy) << name;
        EXPECT_EQ(events.DungeonEvent->NextEnergyResetTime.has_value(), isRefilling) << name;
    }
}

TEST_F(EventsTest, LastWeeksDungeonEndsWhenTheGameStarts)
{
    UpdateEvents();
    const Ref<DungeonEventData> dungeon = events.DungeonEvent;
    events.EventInProgress = dungeon->Guid;
    StartNextWeek();
    UpdateEvents();
    EXPECT_EQ(events.DungeonEvent, dungeon) << "While the game runs, the player can finish the dungeon.";

    updater.ResetOnStartup();
    UpdateEvents();
    EXPECT_EQ(events.EventInProgress, "");
    EXPECT_NE(events.DungeonEvent->Guid, dungeon->Guid);
}

TEST_F(EventsTest, TheEndOfSeveralDungeonsIsAnnouncedOnce)
{
    UpdateEvents();
    StartNextWeek();
    UpdateEvents(); // ends the first dungeon
    EXPECT_EQ(events.PendingEndedEvents.size(), 1u);

    StartNextWeek();
    UpdateEvents(); // ends the second dungeon
    ASSERT_EQ(events.PendingEndedEvents.size(), 1u);
    EXPECT_EQ(events.PendingEndedEvents[0], "Dungeons");
}

TEST_F(EventsTest, ACompletedDungeonIsRewardedAfterItsWeek)
{
    WinFirstIsland();
    events.DungeonEvent->State = EventState::Completed; // The game is closed before the player gets the reward.
    StartNextWeek();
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

TEST_F(EventsTest, AChampionIsGeneratedAsConfigured)
{
    const Ref<ArmyData> army = GenerateArmy(R"({"Id": "Wolf", "Level": 60, "PositionX": 1, "PositionY": 2})");
    const auto wolf = army->GetChampionAtTile(1, 2);
    ASSERT_TRUE(wolf);
    EXPECT_EQ(wolf->Id, "Wolf");
    EXPECT_EQ(wolf->Level, 60);
}

TEST_F(EventsTest, AGeneratedHeroHasAtMostLevel15)
{
    EXPECT_EQ(GenerateArmy("", /*heroLevel=*/14)->Hero->Level, 14);
    EXPECT_EQ(GenerateArmy("", /*heroLevel=*/20)->Hero->Level, 15);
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
    for (const auto& [name, champions, reason] : cases)
    {
        const std::string error = GetArmyError(champions);
        EXPECT_NE(error.find(reason), std::string::npos) << name << ": " << error;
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
    {
        const auto& tiers = catalogs.ArtifactsCatalog->GetEntry(artifact->Id)->Specification().Tiers;
        EXPECT_EQ(artifact->Count, std::ssize(tiers)) << artifact->Id;
    }
}

}

}
