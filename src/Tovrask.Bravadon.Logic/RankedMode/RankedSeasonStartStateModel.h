#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/Loaders/AsyncLoaders.h"
#include "Tovrask.Bravadon.Logic/RankedMode/BackendRankProvider.h"

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// Enters the player into the season that runs: with a first rank, or with the one inherited from the last season.
class RankedSeasonStartStateModel : public TaskOwner
{
public:
    RankedSeasonStartStateModel(const ApplicationContext& application, const UserContext& user)
        : application(application), user(user)
    {
    }

    bool IsPlayersFirstSeason() const;
    Task<RequestTaskStatus> SetupSeason(); // A failure changes nothing.

private:
    Task<RequestTaskStatus> FetchStartingRankAsync(std::string seasonId);
    Task<RequestTaskStatus> PrepareSeasonAsync(std::string seasonId);
    bool TrySetInheritedRank() const;

    const ApplicationContext& application;
    const UserContext& user;
};

// Asks the backend which rank the player takes into the new season. It then waits in the queue of rank changes.
AsyncLoader RankInheritanceAsyncLoader(const ApplicationContext& application, Ref<Data::PlayerUserData> player);

}
