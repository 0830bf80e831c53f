#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/RequestTaskStatus.h"

#include <functional>

// Loaders do the work that a loading screen waits for. They only return whether they have succeeded.
namespace Tovrask::Bravadon::Logic
{

class BackendConfigurationsProvider;

enum class LoaderResult
{
    Succeeded,
    Failed,
};

using AsyncLoader = std::function<Task<LoaderResult>()>; // Each call starts the loading again.

struct BackendRequestLoadMetrics
{
    int NumberOfLoadings = 0;
    TimeSpan TotalLoadingTime;
};

// Runs a loader. An error is reported and counts as a failure, so that the player can try again.
Task<LoaderResult> Load(AsyncLoader loader);

// Also succeeds if the backend answers that it is under maintenance or that the game needs an update.
AsyncLoader BackendConfigAsyncLoader(BackendConfigurationsProvider& provider);
AsyncLoader MockedAsyncLoader(); // Takes three seconds.

template<class Result>
Task<LoaderResult> LoaderResultOf(Task<Result> request)
{
    const Result result = co_await request;
    co_return result.Status == RequestTaskStatus::Completed ? LoaderResult::Succeeded : LoaderResult::Failed;
}

// `start` returns a task whose result has a Status.
template<class Start>
AsyncLoader TaskAsyncTryLoader(Start start)
{
    return [start = std::move(start)] { return LoaderResultOf(start()); };
}

}
