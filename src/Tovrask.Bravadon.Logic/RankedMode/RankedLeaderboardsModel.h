#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedBackend.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardsTabModel.h"

namespace Tovrask::Bravadon::Data
{
struct ClassicRankedLeaderboardData;
struct ClassicRankedLeaderboardPositionData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Networking
{
struct LeaderboardBackendUserEntry;
struct SeasonLeaderboardBackendData;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The leaderboards of the player's country and of the world, with the player's current trophies.
class RankedLeaderboardsModel : public TaskOwner
{
public:
    RankedLeaderboardsModel(const ApplicationContext& application, const UserContext& user, std::string userId);

    Data::RankedLeaderboardTab SelectedTab = Data::RankedLeaderboardTab::Local;
    bool IsRevealed = false;

    Task<bool> FetchAndUpdateLeaderboardDataAsync(); // False when the backend does not answer.
    bool FinishedLoading() const { return !tabs.empty(); }
    RankedLeaderboardsTabModel& GetTab(Data::RankedLeaderboardTab tab) { return At(tabs, static_cast<int>(tab)); }
    void UpdateLeaderboardPositionsOnUserState(); // saves the positions for the next visit and the season's end

    bool ShouldShowTutorial() const;
    void CompleteTutorial();

private:
    Data::PlayerUserData& Player() const;
    Data::ClassicRankedLeaderboardData& Stored() const;
    void UpdateLocalLeaderboardsState();
    void UpdateTabs(const Networking::SeasonLeaderboardBackendData& boards);
    RankedLeaderboardData UpdateEntriesWithCurrentUserData(
        const List<Ref<Networking::LeaderboardBackendUserEntry>>& board,
        const Data::ClassicRankedLeaderboardPositionData& previous) const;
    Data::RankedLeaderboardEntry CreateUserEntry() const;

    const ApplicationContext& application;
    const UserContext& user;
    const RankedBackend backend;
    const std::string userId; // the player's id at the backend
    std::vector<RankedLeaderboardsTabModel> tabs;
};

// Returns an entry for each rewarded range of positions, and a last one for all players below these ranges.
std::vector<Data::RankedLeaderboardRewardEntry> GetRewardEntries(
    const BackendConfigs::RankedSeasonRewardsConfig& rewards);

}
