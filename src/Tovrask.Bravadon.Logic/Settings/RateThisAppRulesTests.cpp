#include "Tovrask.Bravadon.Logic/Settings/RateThisAppRules.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(RateThisAppRules, AsksTwiceAfterGoodTournaments)
{
    BackendConfigs::BackendInitializationConfig backend;
    backend.RateThisAppUrl = "https://example.com";
    backend.ApplicationConfiguration = New<BackendConfigs::ApplicationBackendConfig>();
    backend.ApplicationConfiguration->RateThisAppOverride = true;
    Data::PlayerUserData player;
    player.RateThisApp = New<Data::RateThisAppData>();
    player.Statistics = New<Data::StatisticsData>();

    std::vector<int> askedAfter;
    for (int played = 0; played < 30; played++)
    {
        player.SetNumberOfTournamentsPlayed(played);
        const bool isFirst = played == 1;
        player.LastTournamentPlacement = isFirst ? 4 : 3; // The game does not ask after a fourth place.
        if (!CanShowRateThisAppDialog(player, &backend))
            continue;
        SetLastRateAndRateThisAppTriesNumber(player);
        askedAfter.push_back(played);
    }
    EXPECT_EQ(askedAfter, (std::vector{2, 9})) << "The second question comes seven tournaments after the first.";
}

}
