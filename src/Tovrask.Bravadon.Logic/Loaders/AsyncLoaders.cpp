#include "Tovrask.Bravadon.Logic/Loaders/AsyncLoaders.h"

#include "Base/ReportErrors.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

Task<LoaderResult> ResultOfConfigurations(Task<BackendInitializationStatus> loading)
{
    using enum BackendInitializationStatus;
    const BackendInitializationStatus status = co_await loading;
    // After a failure, the player sees a message about the connection. So every answer of the backend counts as a
    // success.
    const bool hasAnswered = status == Initialized || status == RequiresVersionUpdate || status == Maintenance;
    co_return hasAnswered ? LoaderResult::Succeeded : LoaderResult::Failed;
}

// If the loader throws before it returns a task, this error becomes the task's error, too.
Task<LoaderResult> Start(AsyncLoader loader) { co_return co_await loader(); }

Task<LoaderResult> SucceedAfter(Task<> task)
{
    co_await task;
    co_return LoaderResult::Succeeded;
}

}

Task<LoaderResult> Load(AsyncLoader loader) { return ReportErrors(Start(std::move(loader)), LoaderResult::Failed); }

AsyncLoader BackendConfigAsyncLoader(BackendConfigurationsProvider& provider)
{
    return [&provider] { return ResultOfConfigurations(provider.LoadBackendConfigsAsync()); };
}

AsyncLoader MockedAsyncLoader()
{
    return [] { return SucceedAfter(Delay(TimeSpan::FromSeconds(3))); };
}

}
