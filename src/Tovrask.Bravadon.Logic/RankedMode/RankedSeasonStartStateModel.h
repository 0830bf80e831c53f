#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/Loaders/AsyncLoaders.h"
#include "Tovrask.Bravadon.Logic/RankedMode/BackendRankProvider.h"

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// Lets the player enter the current season, either with a first rank or with the rank inherited from the last season.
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

// Asks the backend for the rank with which the player starts the new season. Adds it to the queue of rank changes.
AsyncLoader RankInheritanceAsyncLoader(const ApplicationContext& application, Ref<Data::PlayerUserData> player);

}
