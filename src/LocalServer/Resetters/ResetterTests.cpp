#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"

#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Leagues/LeagueIntermediateMilestones.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/ConfigurationsValidator.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"
#include "Tovrask.Bravadon.Logic/Notifications/LocalNotificationScheduler.h"
#include "Tovrask.Bravadon.Logic/Notifications/NotificationManager.h"
#include "Tovrask.Bravadon.Logic/Notifications/NotificationTimeFinder.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Purchasing/PurchasedGoods.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Storage/BattlePass/BattlePassDocument.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;
using namespace Tovrask::Bravadon::Storage;

DateTime January(int day, int hour, int minute = 0, int second = 0) // The 14th is a Monday.
{
    return DateTime(2030, 1, day, hour, minute, second, DateTimeKind::Utc);
}

struct NotedReminders : ILocalNotificationScheduler
{
    std::string noted;

    void ScheduleNotification(const std::string&, const std::string& message, DateTime fireTime) override
    {
        noted += fireTime.ToText("ddd HH:mm ") + message.substr(message.find('.') + 1) + ", ";
    }
    void RemoveAllScheduledNotifications() override { noted.clear(); }
};

struct ResetterTest : Testing::LiveGameTest
{
    ResetterTest()
    {
        SetZone("UTC");
        ReachPrestige(2900);
    }

    void SetTime(DateTime time) { PassTime(time - DateTime::UtcNow()); }

    void Start()
    {
        LoadConfiguration();
        resetter.ResetOnStartup();
        ClaimUnclaimedBattlePassRewards(*player, application);
        UpdateBattlePassStatus(*player, application, application.Banker);
        TryActivateNewBattlePass(*player, application, application.Banker);
        UpdateActiveDay(*player->AppUsage);
    }

    void BuyPass() { GrantPurchasedGoods(application.GetBattlePassIapEntry(), {}, *player, application); }

    Resetter resetter{application, user};
    NotedReminders reminders;
    NotificationManager notifications{application, user, reminders};
};

TEST_F(ResetterTest, DaysAndWeeksBeginAtThreeOnThePlayersClock)
{
    const std::tuple<const char*, DateTime, DateTime, DateTime> cases[] = {
        {"UTC", January(14, 2, 59, 59), January(14, 3), January(14, 3)},
        {"UTC", January(14, 3), January(15, 3), January(21, 3)},
        {"UTC", January(20, 1), January(20, 3), January(21, 3)},
        {"UTC-5", January(13, 23), January(14, 22), January(20, 22)},
    };
    for (const auto& [zone, now, nextDay, nextWeek] : cases)
    {
        SetZone(zone);
        SetTime(now);
        EXPECT_EQ(DailyTimerResetCalculator::GetNextResetTime(), nextDay) << now.ToText();
        EXPECT_EQ(DailyTimerResetCalculator::GetBeginningOfTheDay(now), nextDay.AddDays(-1)) << now.ToText();
        EXPECT_EQ(WeeklyTimerResetCalculator::GetNextResetTime(DateTime::Now()), nextWeek) << now.ToText();
    }
}

TEST_F(ResetterTest, EnergyComesBackForEveryPeriodThatHasPassed)
{
    resetter.ResetOnStartup();
    DungeonEventData& dungeon = *player->Events->DungeonEvent;
    const DateTime start = DateTime::UtcNow();
    while (CanRepeatEvent(dungeon))
        SpendEnergy(dungeon);

    PassTime(dungeon.GetEnergyResetTimeSpan() * 3.5);
    resetter.TryReset();
    resetter.TryReset();
    EXPECT_EQ(dungeon.CurrentEnergyValue, 3);
    EXPECT_EQ(dungeon.NextEnergyResetTime, start + dungeon.GetEnergyResetTimeSpan() * 4);
}

TEST_F(ResetterTest, ANightAsleepBringsTheNewDayAtOnce)
{
    resetter.ResetOnStartup();
    PassTime(TimeSpan::FromHours(20)); // No frame runs meanwhile.
    Advance(2);
    EXPECT_GT(player->NextDailyRewardResetTime, DateTime::UtcNow());
}

// The server runs on the player's own device. If the device's date is wrong, the server has the same wrong date.
TEST_F(ResetterTest, WhatBeganAtAWrongDateBeginsAnewWhenTheDateIsRight)
{
    Start();
    BuyPass();
    const auto pass = [this]
    {
        const BattlePassData& pass = *player->BattlePass;
        const int points = GetBattlePoints(*player, application);
        return std::tuple(pass.StartTime, pass.HasPremium, points, GetAllUnclaimedRewards(&pass, points).size());
    };
    application.Banker.GiveCurrency({application.Catalogs.CurrenciesCatalog->battlePointsCurrency, 777});
    ClaimUnclaimedBattlePassRewards(*player, application);
    const auto paid = pass();

    for (const double wrongDays : {60, -400})
    {
        PassTime(TimeSpan::FromDays(wrongDays));
        Start();
        SpendEnergy(*player->Events->DungeonEvent);
        player->DailyChest = New<DailyChestData>();
        player->DailyChest->NextBattleChestResetTime = DateTime::UtcNow().AddHours(20);
        SpecialOffersProvider(application, *player).GetAvailableOffers();
        EXPECT_NE(player->BattlePass->StartTime, std::get<0>(paid));

        PassTime(TimeSpan::FromDays(-wrongDays));
        Start();
        const DateTime now = DateTime::UtcNow();
        EXPECT_EQ(pass(), paid) << wrongDays;
        EXPECT_LE(player->NextDailyRewardResetTime, now.AddDays(1));
        EXPECT_LE(player->NextWeeklyResetTime, now.AddDays(7));
        EXPECT_EQ(player->DailyChest, nullptr);
        EXPECT_EQ(player->AppUsage->LastActiveDay, now) << "This date shows which of two saved games is newer.";
        EXPECT_LE(player->Events->DailyEvents[0]->EndDate, now.AddDays(1));
        for (const auto& offer : SpecialOffersProvider(application, *player).GetAvailableOffers())
            EXPECT_LE(offer->ExpiryDate.value_or(now), now.AddDays(30)) << offer->Id;
    }
}

TEST_F(ResetterTest, ADailyChestThatWasOpenedHalfADayAheadOfTimeIsSetRight)
{
    Start();
    player->DailyChest = New<DailyChestData>();
    player->DailyChest->NextBattleChestResetTime = DateTime::UtcNow().AddHours(12 + 20);
    Start();
    EXPECT_EQ(player->DailyChest, nullptr);
}

// A season ends at 9:00 UTC on the first day of a month.
TEST_F(ResetterTest, APassIsPremiumInTheSeasonThatWasPaidForWhereverThePlayerLives)
{
    for (const char* zone : {"UTC", "JST-9", "PST8"})
    {
        SetZone(zone);
        player->BattlePass = nullptr;
        SetTime(January(15, 12));
        Start();
        SetTime(January(31, 23).AddHours(5));
        BuyPass();
        SetTime(January(31, 23).AddHours(11));
        Start();
        EXPECT_FALSE(player->BattlePass->HasPremium) << zone;

        BuyPass();
        PassTime(TimeSpan::FromDays(40));
        Start();
        EXPECT_FALSE(player->BattlePass->HasPremium) << zone;
        PassTime(TimeSpan::FromDays(-40));
        Start();
        EXPECT_TRUE(player->BattlePass->HasPremium) << zone << ": only the wrong date had ended the pass.";
    }
}

struct Visit
{
    int day; // on the device's clock, counted from today
    bool isPremium;
    std::string season = {}; // the server's name for the season; if empty, the season is a calendar month
    int firstDay = 0;
    int lastDay = 0;
};

// The player buys the pass at the first visit. Before each later visit, the game is restored on a new phone.
TEST_F(ResetterTest, APassIsPremiumInTheSeasonThatWasPaidForWhateverDateWasSetMeanwhile)
{
    const std::pair<const char*, std::vector<Visit>> cases[] = {
        {"paid at a wrong date, and wrong dates later",
            {{90, true}, {60, true}, {0, true}, {60, true}, {0, true}, {31, false}}},
        {"paid at a wrong date for a season that has a name",
            {{90, true, "summer", 80, 110}, {0, true, "spring", -10, 20}, {30, false, "rain", 20, 50}}},
        {"a season that has a name, and one visit at a wrong date",
            {{0, true, "spring", -10, 20}, {90, false, "summer", 80, 110}, {0, true, "spring", -10, 20}}},
        {"prolonged", {{0, true, "spring", -10, 20}, {25, true, "spring", -10, 40}}},
        {"moved", {{0, true, "spring", -10, 20}, {25, true, "spring", -5, 40}}},
        {"a later season of the same name", {{0, true, "spring", -10, 20}, {60, false, "spring", 50, 80}}},
    };
    const DateTime today = DateTime::UtcNow();
    for (const auto& [story, visits] : cases)
    {
        player->BattlePass = nullptr;
        for (const Visit& visit : visits)
        {
            const auto dayOf = [&](int day) { return today.AddDays(day).UnixMilliseconds(); };
            server->Feature<ConfigurationRoutes>().PublishItem("BRAVADON_BATTLE_PASS",
                visit.season.empty() ? "[]"
                                     : Format(R"([{{"ba": "{0}", "s": {1}, "e": {2}}}])", visit.season,
                                           dayOf(visit.firstDay), dayOf(visit.lastDay)));
            SetTime(today.AddDays(visit.day));
            Start();
            if (&visit == &visits.front())
                BuyPass();
            EXPECT_EQ(player->BattlePass->HasPremium, visit.isPremium) << story << ", day " << visit.day;

            const auto copy = WriteJson(ToDocument<BattlePassDocument>(player->BattlePass.Get()), BackendDocuments);
            player->BattlePass = ToData<BattlePassData>(
                ReadJson<BattlePassDocument>(copy, BackendDocuments).Get(), application.Catalogs);
        }
    }
}

// In Helsinki, the hour at which a game day begins is skipped in spring, and comes twice in autumn.
TEST_F(ResetterTest, TheDaysOfSummerTimeBeginOnceAndEndNextMorning)
{
    SetZone("EET-2EEST,M3.5.0/3,M10.5.0/4");
    for (const DateTime sunday : {DateTime(2030, 3, 31), DateTime(2030, 10, 27)})
    {
        SetTime(sunday.AddHours(-3).WithKind(DateTimeKind::Utc));
        Start();
        int days = 0;
        std::optional<DateTime> next = player->NextDailyRewardResetTime;
        for (int minutes = 0; minutes < 24 * 60; minutes += 10)
        {
            PassTime(TimeSpan::FromMinutes(10));
            resetter.TryReset();
            days += player->NextDailyRewardResetTime != next;
            next = player->NextDailyRewardResetTime;
            ASSERT_FALSE(player->Events->DailyEvents.empty());
            EXPECT_GT(player->Events->DailyEvents[0]->EndDate, DateTime::UtcNow());
            EXPECT_LE(player->Events->DailyEvents[0]->StartDate, DateTime::UtcNow());
        }
        EXPECT_EQ(days, 1) << sunday.ToText();
    }
}

TEST_F(ResetterTest, EachDateBeginsOnceWhereverThePlayerIs)
{
    using HoursAhead = std::function<int(int hour)>;
    const std::tuple<const char*, HoursAhead, int, int> cases[] = {
        // name, the clock's hours ahead of UTC, number of days that begin, number of weeks that begin
        {"at home", [](int) { return 0; }, 10, 1},
        {"from Tokyo to Los Angeles and back", [](int hour) { return hour < 100 || hour >= 170 ? 9 : -8; }, 10, 1},
        {"from Los Angeles to Tokyo and back", [](int hour) { return hour < 100 || hour >= 170 ? -8 : 9; }, 10, 1},
        {"always in a place where it is almost three o'clock",
            [](int)
            {
                const int ahead = (26 - DateTime::UtcNow().Hour()) % 24;
                return ahead > 12 ? ahead - 24 : ahead;
            },
            11, 2},
    };
    for (const auto& [name, hoursAhead, expectedDays, expectedWeeks] : cases)
    {
        int days = -1;
        int weeks = -1;
        int events = -1;
        std::optional<DateTime> day;
        std::optional<DateTime> week;
        std::string event;
        player->NextDailyRewardResetTime = player->NextWeeklyResetTime = std::nullopt;
        SetTime(January(14, 12, 30));
        for (int hour = 0; hour < 240; ++hour)
        {
            SetZone(Format("UTC{0}", -hoursAhead(hour)).c_str());
            resetter.TryReset();
            days += std::exchange(day, player->NextDailyRewardResetTime) != player->NextDailyRewardResetTime;
            weeks += std::exchange(week, player->NextWeeklyResetTime) != player->NextWeeklyResetTime;
            const EventData& current = *player->Events->DailyEvents[0];
            events += std::exchange(event, current.Guid) != current.Guid;
            EXPECT_GT(current.EndDate, DateTime::UtcNow()) << name;
            PassTime(TimeSpan::FromHours(1));
        }
        EXPECT_EQ(days, expectedDays) << name;
        EXPECT_EQ(weeks, expectedWeeks) << name;
        EXPECT_EQ(events, expectedDays) << name;
    }
}

TEST_F(ResetterTest, APlayerStaysAsFarThroughALeagueThatTheBackendStretches)
{
    const auto& authored = application.Configurations.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList);
    resetter.ResetOnStartup();
    EXPECT_EQ(Balance("PrestigePointsCurrency"), 2900);

    List<Ref<LeagueIntermediateMilestones>> doubled;
    for (const auto& league : authored)
    {
        doubled.Add(Clone(league));
        doubled.back()->MinimumPrestigePoints *= 2;
        doubled.back()->MaximumPrestigePoints *= 2;
    }
    application.Configurations.CdnItemConfigs->LeagueIntermediateMilestonesList = doubled;
    resetter.TryReset();
    EXPECT_EQ(Balance("PrestigePointsCurrency"), 5800);
}

// Leagues now need fewer points. Older saves still contain the old limits of the player's league.
TEST_F(ResetterTest, WhoWasOnTheWayWhenLeaguesCameNearerKeepsAllThatWasReached)
{
    const std::tuple<const char*, int, int, int, int, int> cases[] = {
        // league, its two old limits, points before and after the change, size of the army
        {"LavaLeague", 2000, 4499, 2499, 2299, 7},
        {"LavaLeague", 2000, 4499, 2500, 2300, 8},
        {"IceLeague", 4500, 7999, 4500, 3500, 8},
        {"IceLeague", 4500, 7999, 5600, 4160, 9},
        {"ShadowLeague", 8000, 11499, 8000, 5600, 10},
        {"AmazonLeague", 11500, 17999, 11500, 7700, 10},
        {"AmazonLeague", 11500, 17999, 18000, 11600, 10},
    };
    for (const auto& [league, start, end, before, now, armySize] : cases)
    {
        player->League->ActiveLeagueId = league;
        player->League->LeagueStartPrestigePoints = start;
        player->League->LeagueEndPrestigePoints = end;
        player->Currencies["PrestigePointsCurrency"] = New<CurrencyValueData>(before, before, 0);
        resetter.ResetOnStartup();
        UnlockPendingLeagues(application, *player);

        EXPECT_EQ(Balance("PrestigePointsCurrency"), now) << before;
        EXPECT_EQ(player->League->ActiveLeagueId, league) << before;
        EXPECT_EQ(GetUnlockedArmySize(*player, application), armySize) << before;
        EXPECT_EQ(player->Currencies.At("PrestigePointsCurrency")->CumulativeCredit, before)
            << "Otherwise, the server would mistake the older save for the newer one.";
    }
}

TEST_F(ResetterTest, AGameThatIsStartedInAYearHasAllThatIsDated)
{
    PassTime(TimeSpan::FromDays(365));
    LoadConfiguration();
    resetter.ResetOnStartup();

    const BackendInitializationConfig& backend = *application.Configurations.InitializationConfig;
    EXPECT_EQ(
        ConfigurationsValidator::ValidateBackendInitializationConfig(backend, application.Catalogs).GetMessage(), "");
    EXPECT_TRUE(IsTokenShopAvailable(&backend));
    EXPECT_EQ(backend.ConfigTk->TokenShopBackendConfig->ChampionMysteryItem->Rewards.size(), 3u);
    EXPECT_EQ(GetAllEvents(player->Events).size(), 3u);
    EXPECT_EQ(SpecialOffersProvider(application, *player).GetAvailableOffers().size(), 4u);
}

TEST_F(ResetterTest, RemindersKeepTheNightQuietAndTheirDistance)
{
    const std::vector<DateTime> three = {January(10, 8), January(10, 11), January(10, 20)};
    const std::tuple<DateTime, std::vector<DateTime>, DateTime> cases[] = {
        {January(10, 23), {}, January(10, 23)},
        {January(10, 23, 0, 1), {}, January(11, 8)},
        {January(10, 7, 59, 59), {}, January(10, 8)},
        {January(10, 12), {January(10, 12)}, January(10, 15)},
        {January(10, 15), {January(10, 12)}, January(10, 15)},
        {January(10, 15), three, January(11, 8)},
        {January(10, 3), three, January(12, 8)},
    };
    for (const auto& [wanted, scheduled, expected] : cases)
        EXPECT_EQ(FindValidFireTime(wanted, scheduled), expected) << wanted.ToText();
}

TEST_F(ResetterTest, RemindersAreSetWhileTheAppIsPaused)
{
    SetTime(January(29, 12));
    LoadConfiguration();
    ReachPrestige(3490);
    resetter.ResetOnStartup();
    platform.events.SetPaused(true);
    EXPECT_EQ(reminders.noted, "Tue 12:03 next_league, Wed 08:00 daily_event, Wed 11:00 reward_track, "
                               "Wed 14:00 daily_deals, Fri 08:00 season_rewards, Sat 08:00 reengage1, "
                               "Sun 08:00 reengage2, Tue 08:00 reengage3, ");
    platform.events.SetPaused(false);
    EXPECT_EQ(reminders.noted, "");

    notifications.SetNotificationsSubscriptionEnabled(false);
    platform.events.SetPaused(true);
    EXPECT_EQ(reminders.noted, "");
}

}

}
