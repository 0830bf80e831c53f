#pragma once

#include "Tovrask.Bravadon.Logic/Loaders/AsyncLoaders.h"
#include "Tovrask.Bravadon.Logic/Startup/GameCenterAutomaticSignInHandler.h"

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
struct ManagerFactory;
class UserContext;
class UserStateHandler;

// What a start asks the backend once the player and the configuration are loaded, and how long that takes.
class StartupStateModel : public TaskOwner
{
public:
    StartupStateModel(UserContext& user, ManagerFactory& managers) : user(user), managers(managers) {}
    ~StartupStateModel() { EndTasks(); }

    BackendRequestLoadMetrics RankLoadMetrics;
    BackendRequestLoadMetrics SendUserStateLoadMetrics;
    TimeSpan TimeToLoad; // The whole start.

    void StartGameCenterAutomaticSignIn();

    // The player's rank, and the backup with what its answer brings.
    void InitializeBackendRequests(const ApplicationContext& application, UserStateHandler& userStateHandler);
    void AddBackendRequest(AsyncLoader loader, BackendRequestLoadMetrics& metrics);

    // All that have not succeeded yet, side by side; who calls meanwhile waits for the same run. It never throws.
    // Afterwards the player's ShouldShowNoInternetConnectionPopup tells whether to offer another try.
    Task<> RunPendingBackendRequests();

private:
    struct Request
    {
        AsyncLoader loader;
        BackendRequestLoadMetrics* metrics;
        bool hasSucceeded = false;
    };

    Task<> RunAll();
    Task<> Run(size_t index);
    Task<LoaderResult> SendUserState(UserStateHandler* userStateHandler);

    UserContext& user;
    ManagerFactory& managers;
    std::optional<GameCenterAutomaticSignInHandler> automaticSignIn;
    std::vector<Request> requests;
    std::optional<Task<>> run;
};

}
