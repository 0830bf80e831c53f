#pragma once

#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Loaders/AsyncLoaders.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"

namespace Tovrask::Bravadon::Logic
{

// A loader that calls the social server. If the call fails, Error returns the reason. Copies share the result.
class ApiCallAsyncLoader
{
public:
    // `start` returns a task with an ApiCallResult.
    template<class Start>
    explicit ApiCallAsyncLoader(Start start)
        : resultType(std::make_shared<ApiCallResultType>()),
          Load([start, type = resultType] { return RunAndStoreResultType(start(), type); })
    {
    }

    BackendInitializationStatus Error() const
    {
        return *resultType == ApiCallResultType::Timeout
                   ? BackendInitializationStatus::NoConnection
                   : BackendInitializationStatus::CriticalError;
    }

private:
    template<class T>
    static Task<LoaderResult> RunAndStoreResultType(
        Task<ApiCallResult<T>> call, std::shared_ptr<ApiCallResultType> type)
    {
        *type = ApiCallResultType::Error; // This value stays if the call throws.
        *type = (co_await std::move(call)).ResultType;
        co_return *type == ApiCallResultType::ServerResponded ? LoaderResult::Succeeded : LoaderResult::Failed;
    }

    const std::shared_ptr<ApiCallResultType> resultType;

public:
    const AsyncLoader Load;
};

}
