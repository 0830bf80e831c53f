#pragma once

#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeStateController.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardDataProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"

namespace Tovrask::Bravadon::Controllers
{

// The base of some menus for ranked play. These menus exist as long as the home screen.
class RankedDeveloperMenu : public StateDeveloperMenu<HomeStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

protected:
    static constexpr int UsualBoardSize = 500;

    BackendConfigs::BackendInitializationConfig& Backend() const
    {
        return *Require(Application().Configurations.InitializationConfig, "The backend has not answered yet.");
    }

    Ref<BackendConfigs::RankedSeasonBackendConfig> Season() const { return Backend().RankedSeasonConfiguration; }

    std::string RankInfo() const
    {
        const Ref<Data::RankData> rank = Player().ClassicRank();
        return Format("Current season: {0} and Rank: {1}",
            Logic::IsSeasonActive(Season().Get()) ? Season()->SeasonId : "", rank ? rank->ToString() : "");
    }

    // Null if the leaderboard comes from the backend.
    const Logic::MockedRankedLeaderboardDataProvider* MockedBoard() const
    {
        return dynamic_cast<const Logic::MockedRankedLeaderboardDataProvider*>(Board().BaseProvider.get());
    }

    // Returns a toggle that replaces the leaderboard by a mocked one. Off means the leaderboard of the backend.
    DebugRow MocksBoard(std::string name, bool isOn, int players)
    {
        return Toggle(std::move(name), isOn,
            [this, players](bool isMocked)
            {
                if (isMocked)
                    MockBoard(players);
                else
                    UseBackendBoard();
            });
    }

    void MockBoard(int players) const
    {
        Board().BaseProvider = std::make_unique<Logic::MockedRankedLeaderboardDataProvider>(players, Catalogs());
        Board().ClearCache();
    }

    void UseBackendBoard() const
    {
        Board().BaseProvider = std::make_unique<Logic::RankedLeaderboardDataProvider>(&Logic::GetClientInfo);
        Board().ClearCache();
    }

    Logic::CachedRankedLeaderboardDataProvider& Board() const { return Application().RankedLeaderboardDataProvider; }
};

}
