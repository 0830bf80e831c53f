#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/RequestTaskStatus.h"

#include <functional>

// What a loading screen waits for. It learns only whether that went well.
namespace Tovrask::Bravadon::Logic
{

class BackendConfigurationsProvider;

enum class LoaderResult
{
    Succeeded,
    Failed,
};

using AsyncLoader = std::function<Task<LoaderResult>()>; // Each call loads anew.

struct BackendRequestLoadMetrics
{
    int NumberOfLoadings = 0;
    TimeSpan TotalLoadingTime;
};

// Runs a loader. Its error is reported and counts as a failure, so that the player is offered another try.
Task<LoaderResult> Load(AsyncLoader loader);

// Maintenance and a required update are answers too: they succeed.
AsyncLoader BackendConfigAsyncLoader(BackendConfigurationsProvider& provider);
AsyncLoader MockedAsyncLoader(); // Takes three seconds.

template<class Result>
Task<LoaderResult> LoaderResultOf(Task<Result> request)
{
    const Result result = co_await request;
    co_return result.Status == RequestTaskStatus::Completed ? LoaderResult::Succeeded : LoaderResult::Failed;
}

// For a function that starts a request whose result has a Status.
template<class Start>
AsyncLoader TaskAsyncTryLoader(Start start)
{
    return [start = std::move(start)] { return LoaderResultOf(start()); };
}

}
