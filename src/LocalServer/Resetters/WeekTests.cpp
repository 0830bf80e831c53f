#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/DailyDeals/DailyDealsGenerator.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Notifications/LocalNotificationScheduler.h"
#include "Tovrask.Bravadon.Logic/Notifications/NotificationManager.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultInterest.h"

#include <set>

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;

struct NoReminders : ILocalNotificationScheduler
{
    void ScheduleNotification(const std::string&, const std::string&, DateTime) override {}
    void RemoveAllScheduledNotifications() override {}
};

// The player has played on Monday, 28 January, at six in the evening. The app stays open all the time.
struct WeekTest : Testing::LiveGameTest
{
    WeekTest()
    {
        SetZone("UTC");
        PassTime(DateTime(2030, 1, 28, 18, 0, 0, DateTimeKind::Utc) - DateTime::UtcNow());
        LoadConfiguration();
        ReachPrestige(2900);
        application.OnboardingContext.UnlockQuestsEntryPoint();
        application.OnboardingContext.UnlockVaultEntryPoint();
        resetter.QuestsResetter.AreGuildQuestsAvailable = true;
        resetter.QuestsResetter.TrySetupQuests();
        resetter.ResetOnStartup();
        TryActivateNewBattlePass(*player, application, application.Banker);
        Play();
        NoteChanges();
        changes.clear();
    }

    // Does what the game's screens do, and fights two dungeon battles.
    void Play()
    {
        resetter.TryReset();
        for (const auto& reward :
            GetAllUnclaimedRewards(player->BattlePass.Get(), GetBattlePoints(*player, application)))
            reward->Claimed = true;
        UpdateBattlePassStatus(*player, application, application.Banker);
        if (player->DailyDeals.empty())
            player->DailyDeals = GenerateDailyDeals(*player, application, leagues);
        for (const auto& offer : SpecialOffersProvider(application, *player).GetAvailableOffers())
        {
            EXPECT_GE(offer->ExpiryDate.value_or(DateTime::MaxValue()), DateTime::UtcNow());
            offersSeen.insert(offer->Id);
        }

        for (const auto& quests : {player->Quests->DailyQuests, player->Quests->WeeklyQuests})
            quests[0]->SetCount(INT32_MAX);
        SpendEnergy(*player->Events->DungeonEvent);
        SpendEnergy(*player->Events->DungeonEvent);
        application.Banker.GiveCurrency({application.Catalogs.CurrenciesCatalog->softCurrency, 300});
        ComputeUnpaidInterest(
            *player->Vault, *application.Configurations.Get(&BackendConfigs::CdnItemConfigs::VaultConfig));
        resetter.TryReset(); // Some screens of the game also call this.
    }

    // Lets the time pass hour by hour. Only the timer runs the resets.
    void PassHours(int hours)
    {
        for (int hour = 0; hour < hours; ++hour)
        {
            const TimeSpan step = TimeSpan::FromSeconds(3601);
            PassTime(step);
            MainLoop::Step(step);
            NoteChanges();
        }
    }

    void PlayOnNextEvening()
    {
        PassHours(24);
        if (DateTime::UtcNow().DayOfWeek() == DayOfWeek::Monday)
            LoadConfiguration(); // The configuration contains the dungeon of the new week.
        Play();
        NoteChanges();
    }

    void PlayForAWeek()
    {
        for (int evening = 0; evening < 7; ++evening)
            PlayOnNextEvening();
    }

    // The special offers on sale that take turns. The other offers come only once.
    SpecialOffersProvider::Offers GetRotatingOffers()
    {
        SpecialOffersProvider::Offers offers = SpecialOffersProvider(application, *player).GetAvailableOffers();
        std::erase_if(
            offers, [](const auto& offer) { return GetSpecialOfferType(*offer) != SpecialOfferType::Rotational; });
        return offers;
    }

    void NoteChanges()
    {
        const EventsData& mine = *player->Events;
        Note("daily quests", player->Quests->DailyQuests[0]);
        Note("weekly quests", player->Quests->WeeklyQuests[0]);
        Note("guild quests", player->Quests->GuildQuests[0]);
        Note("deals", player->DailyDeals.empty() ? nullptr : player->DailyDeals[0]);
        Note("daily event", mine.DailyEvents[0]);
        Note("mode",
            mine.LimitedTimeModeEvents[0]->State == EventState::Active ? mine.LimitedTimeModeEvents[0] : nullptr);
        Note("dungeon", mine.DungeonEvent);
        Note("pass", player->BattlePass);
        Note("full energy", mine.DungeonEvent && mine.DungeonEvent->IsFullEnergy() ? mine.DungeonEvent : nullptr);
    }

    // Adds the current hour to `changes` if `current` is not null, and not the same object as at the last call with
    // this name.
    void Note(const std::string& name, const Ref<Record>& current)
    {
        if (std::exchange(last[name], current) != current && current)
            changes[name] += DateTime::UtcNow().ToText("ddd HH, ");
    }

    Resetter resetter{application, user};
    const Config::LeaguesOrderConfig leagues = [this]
    {
        Config::LeaguesOrderConfig order;
        order.orderedLeagues = application.Catalogs.LeaguesCatalog->entries;
        return order;
    }();
    std::map<std::string, Ref<Record>> last;
    std::map<std::string, std::string> changes;
    std::set<std::string> offersSeen;
};

// The player plays every evening at six. `changes` lists the hour of each change.
TEST_F(WeekTest, EachPartOfTheGameChangesOnTime)
{
    PlayForAWeek();
    const std::string everyNight = "Tue 03, Wed 03, Thu 03, Fri 03, Sat 03, Sun 03, Mon 03, ";
    EXPECT_EQ(changes["daily quests"], everyNight);
    EXPECT_EQ(changes["daily event"], everyNight);
    EXPECT_EQ(changes["mode"], "Tue 03, Wed 03, Fri 03, Sat 03, Sun 03, ") << "Two days have no special mode.";
    EXPECT_EQ(changes["weekly quests"], "Mon 03, ");
    EXPECT_EQ(changes["guild quests"], "Mon 03, ");

    // These changes wait until the player plays in the evening.
    EXPECT_EQ(changes["deals"], "Tue 18, Wed 18, Thu 18, Fri 18, Sat 18, Sun 18, Mon 18, ");
    EXPECT_EQ(changes["dungeon"], "Mon 18, ");
    EXPECT_EQ(changes["pass"], "Fri 18, ") << "Friday is the first day of a month.";
}

TEST_F(WeekTest, EnergyReturnsInFourHours)
{
    PlayForAWeek(); // Each evening at six, two battles cost energy.
    EXPECT_EQ(changes["full energy"], "Mon 22, Tue 22, Wed 22, Thu 22, Fri 22, Sat 22, Sun 22, ");
}

TEST_F(WeekTest, OldQuestsCanStillBeClaimed)
{
    PlayForAWeek(); // The player fulfils quests, but does not claim them.
    EXPECT_GT(player->Quests->UnclaimedDailyQuestRewards, 0);
    EXPECT_GT(player->Quests->UnclaimedWeeklyQuestRewards, 0);
}

TEST_F(WeekTest, SpecialOffersTakeTurns)
{
    EXPECT_EQ(offersSeen.size(), 4u) << "the starter pack, the offer of the league and two rotating offers";

    for (int evening = 0; evening < 7; ++evening)
    {
        const auto earlierOffers = GetRotatingOffers();
        PlayOnNextEvening();
        const auto offers = GetRotatingOffers();
        EXPECT_EQ(offers.size(), 2u);
        for (const auto& earlier : earlierOffers)
        {
            const bool isOnSale = std::ranges::count(offers, earlier->Id, &SpecialOfferData::Id) > 0;
            EXPECT_EQ(isOnSale, earlier->ExpiryDate > DateTime::UtcNow())
                << earlier->Id << " must stay until its end and then pause.";
        }
    }
    EXPECT_GE(offersSeen.size(), 4u + 2) << "No offer lasts a week, so at least two others have followed.";
}

TEST_F(WeekTest, TheVaultEarnsInterestEachEvening)
{
    const int interestOfFirstEvening = player->Vault->StoredVaultInterest->SoftCurrency;
    EXPECT_GT(interestOfFirstEvening, 0);
    PlayForAWeek(); // The player earns the same gold on each of seven more evenings.
    EXPECT_EQ(player->Vault->StoredVaultInterest->SoftCurrency, 8 * interestOfFirstEvening);
}

TEST_F(WeekTest, TheFirstReminderComesInTheMorning)
{
    NoReminders device;
    const NotificationManager notifications(application, user, device);
    std::string firstReminders;
    for (int evening = 0; evening < 7; ++evening)
    {
        firstReminders += notifications.GetNotifications().at(0).FireTime.ToText("ddd HH, ");
        PlayOnNextEvening();
    }
    EXPECT_EQ(firstReminders, "Tue 08, Wed 08, Thu 08, Fri 08, Sat 08, Sun 08, Mon 08, ");
}

// The game uses the server's time. `changes` lists the hour of each change.
TEST_F(WeekTest, AWrongDeviceClockBringsNoExtraDays)
{
    for (const double hoursAhead : {-24.0, 24.0, 41.0, 24.0 * 400}) // on four evenings, beginning on Monday
    {
        deviceIsAhead = TimeSpan::FromHours(hoursAhead);
        resetter.TryReset();
        UpdateBattlePassStatus(*player, application, application.Banker);
        PassHours(24);
    }
    EXPECT_EQ(changes["daily quests"], "Tue 03, Wed 03, Thu 03, Fri 03, ");
    EXPECT_EQ(changes["daily event"], "Tue 03, Wed 03, Thu 03, Fri 03, ");
    for (const char* kept : {"weekly quests", "dungeon", "pass"})
        EXPECT_EQ(changes[kept], "") << kept;
}

}

}
