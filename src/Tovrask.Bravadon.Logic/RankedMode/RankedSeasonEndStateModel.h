#pragma once

#include "Tovrask.Bravadon.Data/RankedMode/RankedLeaderboardEntry.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedBackend.h"

namespace Tovrask::Bravadon::Config
{
struct RankCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The player's rewards for a season.
struct SeasonRewards
{
    std::vector<Data::RankedLeaderboardRewardUnit> Chests; // one element for each kind of chest, with the amount
    std::vector<std::shared_ptr<Data::GridRewardPresent>> OpenedChests;
    int RewardPosition = 0; // 10 for "Top 10"; 0 if the rewards are for the rank
};

class RankedSeasonEndStateModel
{
public:
    RankedSeasonEndStateModel(ApplicationContext& application, const UserContext& user, std::string endingSeasonId)
        : EndingSeasonId(std::move(endingSeasonId)), application(application), user(user), backend(application)
    {
    }

    const std::string EndingSeasonId;

    const Config::RankCatalogEntry& GetLastRank() const;
    const Config::RankCatalogEntry& GetNextRank() const;
    int GetLastGlobalPosition() const; // 0 or less without a position

    // Opens the chests and removes the player from the season in one step, so that the chests are neither lost nor
    // given twice.
    SeasonRewards EndSeason();

private:
    void ClaimSeasonRewards(SeasonRewards& rewards) const;
    void OpenChests(const Data::RankedLeaderboardRewardUnit& unit, SeasonRewards& rewards) const;

    ApplicationContext& application;
    const UserContext& user;
    const RankedBackend backend;
};

}
