/*
 * Keeps a list of backend requests and repeats the failed ones on later calls, until each has
 * succeeded once. A run starts the unfinished requests together, and each one records its result
 * and adds to its metrics. When all have ended, the run updates the player's popup flag. The
 * sign-in must be started before the first run, because sending the user state waits only for a
 * sign-in that exists.
 */
#include "Tovrask.Bravadon.Logic/Startup/StartupStateModel.h"

#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/RankedMode/BackendRankProvider.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"

#include <chrono>

namespace Tovrask::Bravadon::Logic
{

namespace
{

Task<LoaderResult> LoadStartupRank(Ref<Data::PlayerUserData> player, const ApplicationContext* application)
{
    const RequestTaskStatus status = co_await LoadRank(player, application, GetClientInfo());
    co_return status == RequestTaskStatus::Completed ? LoaderResult::Succeeded : LoaderResult::Failed;
}

}

void StartupStateModel::StartGameCenterAutomaticSignIn() { automaticSignIn.emplace(managers.GameCenterManager); }

void StartupStateModel::InitializeBackendRequests(
    const ApplicationContext& application, UserStateHandler& userStateHandler)
{
    // The player is looked up in each attempt, not when the request is added. The application is
    // captured by reference and must outlive the requests.
    AddBackendRequest(
        [this, &application] { return LoadStartupRank(user.CurrentPlayer(), &application); }, RankLoadMetrics);
    AddBackendRequest([this, &userStateHandler] { return SendUserState(&userStateHandler); }, SendUserStateLoadMetrics);
}

void StartupStateModel::AddBackendRequest(AsyncLoader loader, BackendRequestLoadMetrics& metrics)
{
    requests.push_back({std::move(loader), &metrics});
}

Task<> StartupStateModel::RunPendingBackendRequests()
{
    // If the rank was loaded but sending failed, the next run repeats only the sending.
    if (!currentRun || currentRun->IsComplete())
        currentRun = RunUnfinishedRequests();
    return *currentRun;
}

Task<> StartupStateModel::RunUnfinishedRequests()
{
    std::vector<Task<>> running;
    for (size_t index = 0; index < requests.size(); ++index)
        if (!requests[index].hasSucceeded)
            running.push_back(RunRequest(index));

    co_await WhenAll(std::move(running));
    // Checks the successes of earlier runs, too. A single unfinished request is enough to set the
    // flag.
    user.CurrentPlayer()->ShouldShowNoInternetConnectionPopup = !std::ranges::all_of(requests, &Request::hasSucceeded);
}

Task<> StartupStateModel::RunRequest(size_t index)
{
    BackendRequestLoadMetrics& metrics = *requests[index].metrics;
    // Failed attempts count as well: two attempts of 2 and 3 seconds give 2 loadings and 5
    // seconds. The time includes any wait for the sign-in.
    metrics.NumberOfLoadings++;
    const auto start = std::chrono::steady_clock::now();
    const LoaderResult result = co_await Load(requests[index].loader);
    requests[index].hasSucceeded = result == LoaderResult::Succeeded;
    metrics.TotalLoadingTime +=
        TimeSpan::FromSeconds(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
}

// Deliberately sending nothing counts as success, so it neither causes the popup nor is tried
// again by a later run.
Task<LoaderResult> StartupStateModel::SendUserState(UserStateHandler* userStateHandler)
{
    if (automaticSignIn)
        co_await automaticSignIn->WaitForSignIn();

    // Nothing is sent until the player has decided whether to restore an earlier game. The data of a temporary
    // player is never sent.
    if (userStateHandler->IsRestoreAvailable() || user.CurrentPlayer()->IsTemporary)
        co_return LoaderResult::Succeeded;

    const bool wasSent = co_await userStateHandler->SendUserDataAsync();
    co_return wasSent ? LoaderResult::Succeeded : LoaderResult::Failed;
}

}
