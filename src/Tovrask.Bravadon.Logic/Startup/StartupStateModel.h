#pragma once

#include "Tovrask.Bravadon.Logic/Loaders/AsyncLoaders.h"
#include "Tovrask.Bravadon.Logic/Startup/GameCenterAutomaticSignInHandler.h"

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
struct ManagerFactory;
class UserContext;
class UserStateHandler;

// After the player and the configuration were loaded, sends the next requests to the backend. Also measures how long
// these requests take.
class StartupStateModel : public TaskOwner
{
public:
    StartupStateModel(UserContext& user, ManagerFactory& managers) : user(user), managers(managers) {}
    ~StartupStateModel() { EndTasks(); }

    BackendRequestLoadMetrics RankLoadMetrics;
    BackendRequestLoadMetrics SendUserStateLoadMetrics;
    TimeSpan TimeToLoad; // the first screen's loading time, without the time when other screens covered it

    void StartGameCenterAutomaticSignIn();

    // Adds the request for the player's rank, and the request that sends the player's backup and handles the answer.
    void InitializeBackendRequests(const ApplicationContext& application, UserStateHandler& userStateHandler);
    void AddBackendRequest(AsyncLoader loader, BackendRequestLoadMetrics& metrics);

    // Runs all requests that have not succeeded yet, at the same time. A call during a run waits for this run. Never
    // throws. Afterwards, the player's ShouldShowNoInternetConnectionPopup is true if another try should be offered.
    Task<> RunPendingBackendRequests();

private:
    struct Request
    {
        AsyncLoader loader;
        BackendRequestLoadMetrics* metrics;
        bool hasSucceeded = false;
    };

    Task<> RunUnfinishedRequests();
    Task<> RunRequest(size_t index);
    Task<LoaderResult> SendUserState(UserStateHandler* userStateHandler);

    UserContext& user;
    ManagerFactory& managers;
    std::optional<GameCenterAutomaticSignInHandler> automaticSignIn;
    std::vector<Request> requests;
    std::optional<Task<>> currentRun;
};

}
