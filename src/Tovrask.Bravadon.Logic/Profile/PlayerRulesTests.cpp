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

TEST_F(PlayerRulesTest, CountsDaysNotVisits)
{
    AppUsageData usage;
    const DateTime installed = DateTime::UtcNow();
    for (const int hours : {0, 1, 23, 24})
    {
        Advance(hours * 3600);
        UpdateActiveDay(usage);
    }
    EXPECT_EQ(usage.ActiveDaysSinceInstall, 3);
    Advance(60);
    UpdateActiveDay(usage);
    EXPECT_EQ(usage.LastActiveDay, DateTime::UtcNow()) << "This date shows which of two saved games is newer.";
    usage.LastActiveDay = DateTime::UtcNow().AddDays(60);
    UpdateActiveDay(usage);
    EXPECT_EQ(usage.LastActiveDay, DateTime::UtcNow());
    EXPECT_EQ(usage.ActiveDaysSinceInstall, 3) << "The later date was wrong, and this day has already been counted.";
    EXPECT_EQ(usage.AppInstallationDateTime, installed);
}

TEST_F(PlayerRulesTest, TriesTheServerAgainAfterACooldownButNotLaterThanItsMaintenanceEnds)
{
    const std::tuple<const char*, int, std::optional<int>, int> cases[] = {
        {"the maintenance ends first", 10, 30, 10},
        {"the cooldown ends first", 10, 5, 5},
        {"the maintenance should have ended", -10, 5, 5},
        {"no cooldown", 10, std::nullopt, -1},
    };
    for (const auto& [name, endMinutes, cooldownMinutes, expectedMinutes] : cases)
    {
        MaintenanceData maintenance;
        const DateTime now = DateTime::UtcNow();
        StartMaintenance(maintenance, now.AddMinutes(endMinutes).UnixMilliseconds(),
            cooldownMinutes ? std::optional(*cooldownMinutes * 60) : std::nullopt);
        EXPECT_EQ(IsRetryOnCooldown(maintenance), expectedMinutes > 0) << name;
        if (expectedMinutes > 0)
            EXPECT_EQ(maintenance.RetryCooldownEndDate, now.AddMinutes(expectedMinutes)) << name;
    }
}

TEST_F(PlayerRulesTest, AFriendCanBeChallengedAgainLater)
{
    SocialData social;
    AddFriendlyChallengeDataCooldown(social, "Ann", 120);
    Advance(60);
    AddFriendlyChallengeDataCooldown(social, "Bob", 120);
    Advance(61);
    ASSERT_EQ(GetActiveCooldowns(social).size(), 1u);
    EXPECT_EQ(GetActiveCooldowns(social)[0].FriendSocialId, "Bob");
}

TEST_F(PlayerRulesTest, ATournamentMayBeForCertainLeagues)
{
    PlayerUserData player;
    player.League = New<LeagueData>();
    player.League->UnlockedLeagues = {"one", "two"};
    player.League->ActiveLeagueId = "one";
    const std::tuple<const char*, const char*, bool> cases[] = {{"", "", true}, {"two", "", true}, {"three", "", false},
        {"", "one", true}, {"", "two", false}, {"", "three", true}};
    for (const auto& [minimum, maximum, expected] : cases)
        EXPECT_EQ(IsPlayerInRequiredLeague(player, minimum, maximum), expected) << minimum << " to " << maximum;
}

}
