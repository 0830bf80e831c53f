#include "Tovrask.Bravadon.Logic/Loaders/AsyncLoaders.h"

#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

Task<LoaderResult> ResultOfConfigurations(Task<BackendInitializationStatus> loading)
{
    using enum BackendInitializationStatus;
    const BackendInitializationStatus status = co_await loading;
    const bool hasAnswered = status == Initialized || status == RequiresVersionUpdate || status == Maintenance;
    co_return hasAnswered ? LoaderResult::Succeeded : LoaderResult::Failed;
}

Task<LoaderResult> SucceedAfter(Task<> task)
{
    co_await task;
    co_return LoaderResult::Succeeded;
}

}

Task<LoaderResult> Load(AsyncLoader loader)
{
    try
    {
        co_return co_await loader();
    }
    catch (const CanceledException&)
    {
        throw;
    }
    catch (...)
    {
        Report(std::current_exception());
    }
    co_return LoaderResult::Failed;
}

AsyncLoader BackendConfigAsyncLoader(BackendConfigurationsProvider& provider)
{
    return [&provider] { return ResultOfConfigurations(provider.LoadBackendConfigsAsync()); };
}

AsyncLoader MockedAsyncLoader()
{
    return [] { return SucceedAfter(Delay(TimeSpan::FromSeconds(3))); };
}

}
