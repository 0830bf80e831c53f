#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Notices/MaintenanceRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialRules.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

struct PlayerRulesTest : SteppedTest
{
};

TEST_F(PlayerRulesTest, CountsDaysInsteadOfVisits)
{
    AppUsageData usage;
    ASSERT_EQ(DateTime::UtcNow().TimeOfDay(), TimeSpan::FromHours(12));
    for (const int hoursSinceLastVisit : {0, 1, 23, 24}) // two visits today, one tomorrow, one on the third day
    {
        Advance(hoursSinceLastVisit * 3600);
        UpdateActiveDay(usage);
    }
    EXPECT_EQ(usage.ActiveDaysSinceInstall, 3);
}

TEST_F(PlayerRulesTest, StoresTheTimesOfTheFirstAndLastVisit)
{
    AppUsageData usage;
    const DateTime firstVisit = DateTime::UtcNow();
    for (const int secondsSinceLastVisit : {0, 60, 24 * 3600})
    {
        Advance(secondsSinceLastVisit);
        UpdateActiveDay(usage);
    }
    EXPECT_EQ(usage.AppInstallationDateTime, firstVisit);
    EXPECT_EQ(usage.LastActiveDay, DateTime::UtcNow()) << "This time shows which of two saved games is newer.";
}

TEST_F(PlayerRulesTest, ACorrectedDateIsNoNewDay)
{
    AppUsageData usage;
    UpdateActiveDay(usage);
    usage.LastActiveDay = DateTime::UtcNow().AddDays(60); // The clock was wrong during the last visit.
    UpdateActiveDay(usage);
    EXPECT_EQ(usage.LastActiveDay, DateTime::UtcNow());
    EXPECT_EQ(usage.ActiveDaysSinceInstall, 1);
}

TEST_F(PlayerRulesTest, RetryCooldownEndsWithTheMaintenance)
{
    const std::tuple<const char*, int, std::optional<int>, std::optional<int>> cases[] = {
        {"the maintenance ends first", 10, 30, 10},
        {"the cooldown ends first", 10, 5, 5},
        {"the maintenance should have ended", -10, 5, 5},
        {"there is no cooldown", 10, std::nullopt, std::nullopt},
    };
    for (const auto& [name, maintenanceMinutes, cooldownMinutes, expectedMinutes] : cases)
    {
        MaintenanceData maintenance;
        const DateTime now = DateTime::UtcNow();
        StartMaintenance(maintenance, now.AddMinutes(maintenanceMinutes).UnixMilliseconds(),
            cooldownMinutes ? std::optional(*cooldownMinutes * 60) : std::nullopt);
        EXPECT_EQ(IsRetryOnCooldown(maintenance), expectedMinutes.has_value()) << name;
        if (expectedMinutes)
            EXPECT_EQ(maintenance.RetryCooldownEndDate, now.AddMinutes(*expectedMinutes)) << name;
    }
}

TEST_F(PlayerRulesTest, AFriendCanBeChallengedAgainLater)
{
    constexpr int CooldownSeconds = 120;
    SocialData social;
    AddFriendlyChallengeDataCooldown(social, "Ann", CooldownSeconds);
    Advance(60);
    AddFriendlyChallengeDataCooldown(social, "Bob", CooldownSeconds);
    Advance(61);
    ASSERT_EQ(GetActiveCooldowns(social).size(), 1u) << "Ann's cooldown has ended.";
    EXPECT_EQ(GetActiveCooldowns(social)[0].FriendSocialId, "Bob");
}

TEST_F(PlayerRulesTest, SomeOffersNeedCertainLeagues)
{
    PlayerUserData player;
    player.League = New<LeagueData>();
    player.League->UnlockedLeagues = {"first", "second"};
    player.League->ActiveLeagueId = "first";
    const std::tuple<const char*, const char*, const char*, bool> cases[] = {
        {"all leagues", "", "", true},
        {"the minimum is unlocked", "second", "", true},
        {"the minimum is locked", "third", "", false},
        {"the player is in the maximum league", "", "first", true},
        {"the player has reached the maximum league and left it", "", "second", false},
        {"the maximum is still locked", "", "third", true},
    };
    for (const auto& [name, minimum, maximum, expected] : cases)
        EXPECT_EQ(IsPlayerInRequiredLeague(player, minimum, maximum), expected) << name;
}

}
