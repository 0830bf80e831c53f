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

// A list of the scheduled reminders, for example "Tue 12:03 next_league, ".
struct ListedReminders : ILocalNotificationScheduler
{
    std::string list;

    void ScheduleNotification(const std::string&, const std::string& message, DateTime fireTime) override
    {
        list += fireTime.ToText("ddd HH:mm ") + message.substr(message.find('.') + 1) + ", ";
    }
    void RemoveAllScheduledNotifications() override { list.clear(); }
};

struct ResetterTest : Testing::LiveGameTest
{
    ResetterTest()
    {
        SetZone("UTC");
        ReachPrestige(2900);
    }

    void SetTime(DateTime time) { PassTime(time - DateTime::UtcNow()); }

    // Does what the game does when it starts.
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

    struct NewPeriods
    {
        int days = 0;
        int weeks = 0;
        int dailyEvents = 0;
    };

    // The journey starts on Monday at noon. Before each hour, the device gets the time zone that the function returns.
    // Returns how many days, weeks and daily events have begun on the way.
    NewPeriods TravelForTenDays(const std::function<int(int hour)>& hoursAheadOfUtc)
    {
        player->NextDailyRewardResetTime = player->NextWeeklyResetTime = std::nullopt;
        SetTime(January(14, 12, 30));
        NewPeriods begun = {-1, -1, -1}; // The first hour sets the times and the event, so it counts as a change.
        std::optional<DateTime> endOfDay;
        std::optional<DateTime> endOfWeek;
        std::string eventId;
        for (int hour = 0; hour < 10 * 24; ++hour)
        {
            SetZone(Format("UTC{0}", -hoursAheadOfUtc(hour)).c_str());
            resetter.TryReset();
            const EventData& event = *player->Events->DailyEvents[0];
            EXPECT_GT(event.EndDate, DateTime::UtcNow());

            begun.days += player->NextDailyRewardResetTime != endOfDay;
            begun.weeks += player->NextWeeklyResetTime != endOfWeek;
            begun.dailyEvents += event.Guid != eventId;
            endOfDay = player->NextDailyRewardResetTime;
            endOfWeek = player->NextWeeklyResetTime;
            eventId = event.Guid;
            PassTime(TimeSpan::FromHours(1));
        }
        return begun;
    }

    Resetter resetter{application, user};
    ListedReminders reminders;
    NotificationManager notifications{application, user, reminders};
};

TEST_F(ResetterTest, DaysAndWeeksBeginAtThreeOnThePlayersClock)
{
    struct Case
    {
        const char* name;
        const char* zone;
        DateTime now;
        DateTime nextDay;
        DateTime nextWeek;
    };
    const Case cases[] = {
        // All times are in UTC. 14 January is a Monday.
        {"a second before three on Monday", "UTC", January(14, 2, 59, 59), January(14, 3), January(14, 3)},
        {"at three on Monday", "UTC", January(14, 3), January(15, 3), January(21, 3)},
        {"at one on Sunday", "UTC", January(20, 1), January(20, 3), January(21, 3)},
        {"at four on Monday, five hours ahead of UTC", "UTC-5", January(13, 23), January(14, 22), January(20, 22)},
    };
    for (const auto& [name, zone, now, nextDay, nextWeek] : cases)
    {
        SetZone(zone);
        SetTime(now);
        EXPECT_EQ(DailyTimerResetCalculator::GetNextResetTime(), nextDay) << name;
        EXPECT_EQ(DailyTimerResetCalculator::GetBeginningOfTheDay(now), nextDay.AddDays(-1)) << name;
        EXPECT_EQ(WeeklyTimerResetCalculator::GetNextResetTime(DateTime::Now()), nextWeek) << name;
    }
}

TEST_F(ResetterTest, EachFullPeriodRestoresOneEnergy)
{
    resetter.ResetOnStartup();
    DungeonEventData& dungeon = *player->Events->DungeonEvent;
    const DateTime start = DateTime::UtcNow();
    while (CanRepeatEvent(dungeon))
        SpendEnergy(dungeon);

    PassTime(dungeon.GetEnergyResetTimeSpan() * 3.5);
    resetter.TryReset();
    resetter.TryReset(); // The second call must not restore more energy.
    EXPECT_EQ(dungeon.CurrentEnergyValue, 3);
    EXPECT_EQ(dungeon.NextEnergyResetTime, start + dungeon.GetEnergyResetTimeSpan() * 4);
}

TEST_F(ResetterTest, ANewDayStartsWhenTheDeviceWakesUp)
{
    resetter.ResetOnStartup();
    PassTime(TimeSpan::FromHours(20)); // The device sleeps, so no frame runs.
    EXPECT_LT(player->NextDailyRewardResetTime, DateTime::UtcNow());
    Advance(2); // The game reads the clock every second.
    EXPECT_GT(player->NextDailyRewardResetTime, DateTime::UtcNow());
}

// The server runs on the player's own device. If the device's date is wrong, the server has the same wrong date.
TEST_F(ResetterTest, ACorrectedDateRestoresThePass)
{
    Start();
    BuyPass();
    const int somePoints = 777;
    application.Banker.GiveCurrency({application.Catalogs.CurrenciesCatalog->battlePointsCurrency, somePoints});
    ClaimUnclaimedBattlePassRewards(*player, application);
    const auto describePass = [this]
    {
        const BattlePassData& pass = *player->BattlePass;
        const int points = GetBattlePoints(*player, application);
        return std::tuple(pass.StartTime, pass.HasPremium, points, GetAllUnclaimedRewards(&pass, points).size());
    };
    const auto boughtPass = describePass();
    const auto startOfSeason = player->BattlePass->StartTime;

    for (const double wrongDays : {60, -400})
    {
        PassTime(TimeSpan::FromDays(wrongDays));
        Start();
        EXPECT_NE(player->BattlePass->StartTime, startOfSeason) << "The wrong date lies in another season.";

        PassTime(TimeSpan::FromDays(-wrongDays));
        Start();
        EXPECT_EQ(describePass(), boughtPass) << wrongDays;
    }
}

TEST_F(ResetterTest, ACorrectedDateRestartsTheTimers)
{
    Start();
    for (const double wrongDays : {2, 60, -400}) // After two days, the dungeon is still the same.
    {
        SCOPED_TRACE(wrongDays);

        // At the wrong date, the player starts all timers.
        PassTime(TimeSpan::FromDays(wrongDays));
        Start();
        SpendEnergy(*player->Events->DungeonEvent);
        player->DailyChest = New<DailyChestData>();
        player->DailyChest->NextBattleChestResetTime = DateTime::UtcNow().AddHours(20);
        SpecialOffersProvider(application, *player).GetAvailableOffers(); // sets when the offers end

        // After the correction, no timer runs longer than usual.
        PassTime(TimeSpan::FromDays(-wrongDays));
        Start();
        const DateTime now = DateTime::UtcNow();
        const DungeonEventData& dungeon = *player->Events->DungeonEvent;
        EXPECT_LE(player->NextDailyRewardResetTime, now.AddDays(1));
        EXPECT_LE(player->NextWeeklyResetTime, now.AddDays(7));
        EXPECT_LE(dungeon.NextEnergyResetTime, now + dungeon.GetEnergyResetTimeSpan());
        EXPECT_EQ(player->DailyChest, nullptr) << "The player can open the daily chest at once.";
        EXPECT_EQ(player->AppUsage->LastActiveDay, now) << "This date shows which of two saved games is newer.";
        EXPECT_LE(player->Events->DailyEvents[0]->EndDate, now.AddDays(1));
        for (const auto& offer : SpecialOffersProvider(application, *player).GetAvailableOffers())
            EXPECT_LE(offer->ExpiryDate.value_or(now), now.AddDays(30)) << offer->Id;
    }
}

TEST_F(ResetterTest, ADailyChestOpenedAtAWrongTimeIsReset)
{
    Start();
    const int hoursAhead = 12;
    const int cooldownHours = 20;
    player->DailyChest = New<DailyChestData>();
    player->DailyChest->NextBattleChestResetTime = DateTime::UtcNow().AddHours(cooldownHours);
    Start();
    EXPECT_TRUE(player->DailyChest) << "The chest was opened at the right time.";

    player->DailyChest->NextBattleChestResetTime = DateTime::UtcNow().AddHours(hoursAhead + cooldownHours);
    Start();
    EXPECT_FALSE(player->DailyChest) << "A correct cooldown ends within 20 hours.";
}

TEST_F(ResetterTest, APremiumPassBelongsToOneSeasonInEachTimeZone)
{
    const DateTime seasonEnd(2030, 2, 1, 9, 0, 0, DateTimeKind::Utc);
    for (const char* zone : {"UTC", "JST-9", "PST8"})
    {
        SCOPED_TRACE(zone);
        SetZone(zone);
        player->BattlePass = nullptr;
        SetTime(January(15, 12));
        Start(); // activates the pass of January

        SetTime(seasonEnd.AddHours(-5));
        BuyPass();
        SetTime(seasonEnd.AddHours(1));
        Start();
        EXPECT_FALSE(player->BattlePass->HasPremium) << "A new season has begun.";

        BuyPass();
        PassTime(TimeSpan::FromDays(40));
        Start();
        EXPECT_FALSE(player->BattlePass->HasPremium) << "The wrong date lies in another season.";
        PassTime(TimeSpan::FromDays(-40));
        Start();
        EXPECT_TRUE(player->BattlePass->HasPremium) << "After the correction, the bought season goes on.";
    }
}

struct Season
{
    std::string name;
    int firstDay = 0; // Both days are counted from today.
    int lastDay = 0;
};

enum class Pass
{
    Free,
    Premium,
};

struct Visit
{
    int day; // on the device's clock, counted from today
    Season season;
    Pass pass;
};

struct PremiumSeasonTest : ResetterTest
{
    // Buys the pass at the first visit. Checks at each visit whether the pass is premium. Before each later visit, the
    // game is restored on a new phone.
    void BuyPassAndCheckVisits(const std::vector<Visit>& visits)
    {
        player->BattlePass = nullptr;
        for (const Visit& visit : visits)
        {
            Publish(visit.season);
            SetTime(startDate.AddDays(visit.day));
            Start();
            if (&visit == &visits.front())
                BuyPass();
            EXPECT_EQ(player->BattlePass->HasPremium, visit.pass == Pass::Premium) << "day " << visit.day;
            RestoreOnNewPhone();
        }
    }

    void Publish(const Season& season)
    {
        const auto timeOf = [&](int day) { return startDate.AddDays(day).UnixMilliseconds(); };
        server->Feature<ConfigurationRoutes>().PublishItem("BRAVADON_BATTLE_PASS",
            season.name.empty() ? "[]"
                                : Format(R"([{{"ba": "{0}", "s": {1}, "e": {2}}}])", season.name,
                                      timeOf(season.firstDay), timeOf(season.lastDay)));
    }

    void RestoreOnNewPhone()
    {
        const auto backup = WriteJson(ToDocument<BattlePassDocument>(player->BattlePass.Get()), BackendDocuments);
        player->BattlePass =
            ToData<BattlePassData>(ReadJson<BattlePassDocument>(backup, BackendDocuments).Get(), application.Catalogs);
    }

    const DateTime startDate = DateTime::UtcNow();
    const Season spring = {.name = "spring", .firstDay = -10, .lastDay = 20};
};

// The player buys the pass at the first visit, and uses a new phone for each later visit. A visit has the day on the
// device's clock, the season that the backend has, and the pass that the player must have. If the clock goes back to an
// earlier season, the premium pass is also valid there.
TEST_F(PremiumSeasonTest, WrongDatesDoNotChangeThePremiumSeason)
{
    using enum Pass;
    const int today = 0;
    const int nextSeason = 31;
    const int wrongDate = 90;
    const int otherDate = 60; // also wrong
    const Season month;       // The backend has no season, so the season is the calendar month.
    const Season rainySeason = {.name = "rain", .firstDay = 20, .lastDay = 50};
    const Season summer = {.name = "summer", .firstDay = 80, .lastDay = 110};
    const std::pair<const char*, std::vector<Visit>> cases[] = {
        {"paid at a wrong date, and wrong dates later",
            {{wrongDate, month, Premium}, {otherDate, month, Premium}, {today, month, Premium},
                {otherDate, month, Premium}, {today, month, Premium}, {nextSeason, month, Free}}},
        {"paid at a wrong date for a season that has a name",
            {{wrongDate, summer, Premium}, {today, spring, Premium}, {nextSeason, rainySeason, Free}}},
        {"a season that has a name, and one visit at a wrong date",
            {{today, spring, Premium}, {wrongDate, summer, Free}, {today, spring, Premium}}},
    };
    for (const auto& [story, visits] : cases)
    {
        SCOPED_TRACE(story);
        BuyPassAndCheckVisits(visits);
    }
}

// The player buys the pass for spring, which first ends after 20 days. A visit has the day, the season that the backend
// has, and the pass that the player must have.
TEST_F(PremiumSeasonTest, AChangedSeasonKeepsItsPremiumPass)
{
    using enum Pass;
    const Season prolongedSpring = {.name = "spring", .firstDay = -10, .lastDay = 40};
    const Season movedSpring = {.name = "spring", .firstDay = -5, .lastDay = 40};
    const Season nextSpring = {.name = "spring", .firstDay = 50, .lastDay = 80};
    const std::pair<const char*, std::vector<Visit>> cases[] = {
        {"the backend prolongs the season", {{0, spring, Premium}, {25, prolongedSpring, Premium}}},
        {"the backend moves the season", {{0, spring, Premium}, {25, movedSpring, Premium}}},
        {"a later season only has the same name", {{0, spring, Premium}, {60, nextSpring, Free}}},
    };
    for (const auto& [story, visits] : cases)
    {
        SCOPED_TRACE(story);
        BuyPassAndCheckVisits(visits);
    }
}

// In Helsinki, the hour at which a game day begins is skipped in spring, and comes twice in autumn.
TEST_F(ResetterTest, ClockChangesDisturbNeitherDaysNorDailyEvents)
{
    SetZone("EET-2EEST,M3.5.0/3,M10.5.0/4");
    for (const DateTime sunday : {DateTime(2030, 3, 31), DateTime(2030, 10, 27)})
    {
        SetTime(sunday.AddHours(-3).WithKind(DateTimeKind::Utc)); // about midnight in Helsinki
        Start();
        int newDays = 0;
        std::optional<DateTime> endOfDay = player->NextDailyRewardResetTime;
        for (int minutes = 0; minutes < 24 * 60; minutes += 10)
        {
            PassTime(TimeSpan::FromMinutes(10));
            resetter.TryReset();
            newDays += player->NextDailyRewardResetTime != endOfDay;
            endOfDay = player->NextDailyRewardResetTime;
            ASSERT_FALSE(player->Events->DailyEvents.empty());
            EXPECT_GT(player->Events->DailyEvents[0]->EndDate, DateTime::UtcNow()) << "A daily event never ends early.";
            EXPECT_LE(player->Events->DailyEvents[0]->StartDate, DateTime::UtcNow());
        }
        EXPECT_EQ(newDays, 1) << sunday.ToText();
    }
}

TEST_F(ResetterTest, TravellersGetEachDayOnce)
{
    const int tokyo = 9; // hours ahead of UTC
    const int losAngeles = -8;
    const int london = 0;
    const std::tuple<const char*, int, int> journeys[] = {
        {"at home", london, london},
        {"from Tokyo to Los Angeles and back", tokyo, losAngeles},
        {"from Los Angeles to Tokyo and back", losAngeles, tokyo},
    };
    for (const auto& [name, home, destination] : journeys)
    {
        SCOPED_TRACE(name);
        const auto zoneAt = [&](int hour)
        {
            const bool isAway = hour >= 100 && hour < 170; // about three days
            return isAway ? destination : home;
        };
        const NewPeriods begun = TravelForTenDays(zoneAt);
        EXPECT_EQ(begun.days, 10);
        EXPECT_EQ(begun.dailyEvents, 10);
        EXPECT_EQ(begun.weeks, 1);
    }
}

// Days begin at three o'clock. Each hour, this traveller moves one time zone to the west, where it is half past two
// again.
TEST_F(ResetterTest, TravellingWestEachHourGivesNoExtraDays)
{
    const auto hoursAheadWhereItIsHalfPastTwo = [](int)
    {
        const int hoursAhead = (24 + 2 - DateTime::UtcNow().Hour()) % 24;
        return hoursAhead > 12 ? hoursAhead - 24 : hoursAhead;
    };
    const NewPeriods begun = TravelForTenDays(hoursAheadWhereItIsHalfPastTwo);
    EXPECT_EQ(begun.days, 10 + 1) << "At the start of the journey, Monday has not begun yet.";
    EXPECT_EQ(begun.dailyEvents, 10 + 1);
    EXPECT_EQ(begun.weeks, 1 + 1);
}

TEST_F(ResetterTest, ALongerLeagueKeepsThePlayersProgress)
{
    const int points = 2900;
    ReachPrestige(points);
    resetter.ResetOnStartup();
    EXPECT_EQ(Balance("PrestigePointsCurrency"), points);

    // Now each league needs twice as many points.
    List<Ref<LeagueIntermediateMilestones>> doubled;
    for (const auto& league : application.Configurations.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList))
    {
        doubled.Add(Clone(league));
        doubled.back()->MinimumPrestigePoints *= 2;
        doubled.back()->MaximumPrestigePoints *= 2;
    }
    application.Configurations.CdnItemConfigs->LeagueIntermediateMilestonesList = doubled;
    resetter.TryReset();
    EXPECT_EQ(Balance("PrestigePointsCurrency"), 2 * points);
}

TEST_F(ResetterTest, PrestigeStopsAtTheEndOfTheLastLeague)
{
    const auto& leagues = application.Configurations.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList);
    const int firstPointBeyond = leagues.back()->MaximumPrestigePoints + 1;
    resetter.ResetOnStartup(); // sets the limit
    ReachPrestige(2 * firstPointBeyond);
    EXPECT_EQ(Balance("PrestigePointsCurrency"), firstPointBeyond) << "The last reward may need this point.";
}

// Leagues now need fewer points. Older saves still contain the old limits of the player's league. For example, the Lava
// league had 2500 points and now has 1500, so a player who had won 500 of them keeps 300.
TEST_F(ResetterTest, OldSavesKeepTheirProgressInShorterLeagues)
{
    struct Case
    {
        const char* name;
        const char* league;
        int oldStart; // of the league
        int oldEnd;
        int oldPoints;
        int newPoints;
        int armySize;
    };
    const Case cases[] = {
        {"just before the army grows", "LavaLeague", 2000, 4499, 2499, 2299, 7},
        {"when the army grows", "LavaLeague", 2000, 4499, 2500, 2300, 8},
        {"at the start of a league", "IceLeague", 4500, 7999, 4500, 3500, 8},
        {"when the army grows in a later league", "IceLeague", 4500, 7999, 5600, 4160, 9},
        {"at the start of a later league", "ShadowLeague", 8000, 11499, 8000, 5600, 10},
        {"at the start of the last league", "AmazonLeague", 11500, 17999, 11500, 7700, 10},
        {"beyond the last league", "AmazonLeague", 11500, 17999, 18000, 11600, 10},
    };
    for (const auto& [name, league, oldStart, oldEnd, oldPoints, newPoints, armySize] : cases)
    {
        player->League->ActiveLeagueId = league;
        player->League->LeagueStartPrestigePoints = oldStart;
        player->League->LeagueEndPrestigePoints = oldEnd;
        player->Currencies["PrestigePointsCurrency"] = New<CurrencyValueData>(oldPoints, oldPoints, 0);
        resetter.ResetOnStartup();
        UnlockPendingLeagues(application, *player);

        EXPECT_EQ(Balance("PrestigePointsCurrency"), newPoints) << name;
        EXPECT_EQ(player->League->ActiveLeagueId, league) << name;
        EXPECT_EQ(GetUnlockedArmySize(*player, application), armySize) << name;
        EXPECT_EQ(player->Currencies.At("PrestigePointsCurrency")->CumulativeCredit, oldPoints)
            << "Otherwise, the server would mistake the older save for the newer one.";
    }
}

TEST_F(ResetterTest, AGameStartedInAYearHasCurrentEventsAndOffers)
{
    PassTime(TimeSpan::FromDays(365));
    LoadConfiguration();
    resetter.ResetOnStartup();

    const BackendInitializationConfig& backend = *application.Configurations.InitializationConfig;
    EXPECT_EQ(
        ConfigurationsValidator::ValidateBackendInitializationConfig(backend, application.Catalogs).GetMessage(), "");
    EXPECT_TRUE(IsTokenShopAvailable(&backend));
    EXPECT_EQ(backend.ConfigTk->TokenShopBackendConfig->ChampionMysteryItem->Rewards.size(), 3u)
        << "Three champions are featured each week.";
    EXPECT_EQ(GetAllEvents(player->Events).size(), 3u) << "a daily event, a special mode and a dungeon";
    EXPECT_EQ(SpecialOffersProvider(application, *player).GetAvailableOffers().size(), 4u)
        << "the starter pack, the offer of the league and two rotating offers";
}

TEST_F(ResetterTest, RemindersAvoidTheNightAndEachOther)
{
    const std::vector<DateTime> threeReminders = {January(10, 8), January(10, 11), January(10, 20)};
    struct Case
    {
        const char* name;
        DateTime wanted;
        std::vector<DateTime> scheduled;
        DateTime expected;
    };
    const Case cases[] = {
        {"just before the night", January(10, 23), {}, January(10, 23)},
        {"late at night", January(10, 23, 0, 1), {}, January(11, 8)},
        {"early in the morning", January(10, 7, 59, 59), {}, January(10, 8)},
        {"at the time of another reminder", January(10, 12), {January(10, 12)}, January(10, 15)},
        {"three hours after another reminder", January(10, 15), {January(10, 12)}, January(10, 15)},
        {"on a day with three reminders", January(10, 15), threeReminders, January(11, 8)},
        {"at night on such a day: both rules add a day", January(10, 3), threeReminders, January(12, 8)},
    };
    for (const auto& [name, wanted, scheduled, expected] : cases)
        EXPECT_EQ(FindValidFireTime(wanted, scheduled), expected) << name;
}

// No reminder comes at night. Between two reminders are at least three hours.
TEST_F(ResetterTest, RemindersAreScheduledWhileTheAppIsPaused)
{
    SetTime(January(29, 12)); // a Tuesday
    LoadConfiguration();
    ReachPrestige(3490); // The next league starts at 3500 points.
    resetter.ResetOnStartup();

    platform.events.SetPaused(true);
    const std::string afterThreeMinutes = "Tue 12:03 next_league, ";
    const std::string afterTheStartOfTheDay = "Wed 08:00 daily_event, Wed 11:00 reward_track, Wed 14:00 daily_deals, ";
    const std::string afterTheEndOfTheMonth = "Fri 08:00 season_rewards, ";
    const std::string oneTwoAndFourDaysLater = "Sat 08:00 reengage1, Sun 08:00 reengage2, Tue 08:00 reengage3, ";
    EXPECT_EQ(
        reminders.list, afterThreeMinutes + afterTheStartOfTheDay + afterTheEndOfTheMonth + oneTwoAndFourDaysLater);
    platform.events.SetPaused(false);
    EXPECT_EQ(reminders.list, "");
}

TEST_F(ResetterTest, RemindersCanBeTurnedOff)
{
    platform.events.SetPaused(true);
    EXPECT_NE(reminders.list, "");
    platform.events.SetPaused(false);

    notifications.SetNotificationsSubscriptionEnabled(false);
    platform.events.SetPaused(true);
    EXPECT_EQ(reminders.list, "");
}

TEST_F(ResetterTest, ALeagueWithoutPointsIsNeverAnnounced)
{
    player->League->UnlockedLeagues.Remove("EmpireLeague"); // This league needs no points.
    platform.events.SetPaused(true);
    EXPECT_NE(reminders.list, "") << "There are other reminders.";
    EXPECT_EQ(reminders.list.find("next_league"), std::string::npos) << reminders.list;
}

}

}
