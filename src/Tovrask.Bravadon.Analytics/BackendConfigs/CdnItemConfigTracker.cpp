#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

std::string GetMessage(const std::exception_ptr& error)
{
    try
    {
        std::rethrow_exception(error);
    }
    catch (const std::exception& exception)
    {
        return exception.what();
    }
}

// Sends analytics events about downloads of the backend's tables, with their success or error.
class CdnItemConfigTracker : public AnalyticsTracker
{
public:
    explicit CdnItemConfigTracker(AnalyticsContext& analytics) : AnalyticsTracker(analytics)
    {
        Logic::BackendConfigurationsProvider& provider = Context().BackendConfigurationsProvider;
        for (const auto& [item, result] : provider.LoadedCdnItems()) // tables loaded before this tracker was created
            AddLoadEvent(item, result);
        Observe(provider.OnCdnItemConfigUpdated, &CdnItemConfigTracker::AddLoadEvent);
    }

private:
    void AddLoadEvent(
        const Ref<BackendConfigs::CdnItemGridBackendConfig>& item, const Logic::BackendCdnItemResult& result)
    {
        if (result.Source == Logic::BackendCdnItemSource::Cache)
            return;

        PostIfActive("cdn-config", result.Exception ? "error" : "success",
            {.elapsedMilliseconds = static_cast<int64_t>(result.Elapsed.TotalMilliseconds()),
                .p1 = Need(item).Type,
                .p2 = item->Url,
                .p5 = result.Exception ? GetMessage(result.Exception) : item->Hash});
    }
};

}

std::unique_ptr<AnalyticsTracker> NewCdnItemConfigTracker(AnalyticsContext& analytics)
{
    return std::make_unique<CdnItemConfigTracker>(analytics);
}

}
