#include "Tovrask.Plinthor/Backend/BackendConfigurationManager.h"

#include "Base/Unicode.h"
#include "Host/Log.h"
#include "Tovrask.Nimbrel/GridPlugin.h"
#include "Tovrask.Plinthor/Analytics/SdkEvents.h"

#include <algorithm>

namespace Tovrask::Plinthor
{

namespace
{

const std::string DocumentName = "grid"; // the document's name in analytics events

}

BackendConfigurationManager::BackendConfigurationManager(Nimbrel::GridPlugin& gridPlugin)
    : downloadSubscription(
          gridPlugin.OnFreshDataDownload.Subscribe(this, &BackendConfigurationManager::FreshDataDownload))
{
    // If no document is stored on the device, `document` stays empty until the first download.
    const std::string storedDocument = gridPlugin.LoadGridData();
    if (!IsBlank(storedDocument))
        document = storedDocument;
}

Subscription BackendConfigurationManager::Register(const RecordTable& table, Parse parse, Listener listener)
{
    RegisteredConfigurationType& type = FindOrAddType(table, parse);
    const auto callListener = [listener](const Ref<Record>& record)
    {
        try
        {
            listener(*record);
        }
        catch (...)
        {
            BackendConfigApplyError{.Type = DocumentName, .ErrorString = Describe(std::current_exception())}.Post();
            throw; // The event above is only for analytics. The caller must handle the error.
        }
    };
    Subscription subscription = type.listeners.Subscribe(callListener);
    if (const Ref<Record> currentRecord = type.record)
        callListener(currentRecord);
    return subscription;
}

BackendConfigurationManager::RegisteredConfigurationType& BackendConfigurationManager::FindOrAddType(
    const RecordTable& table, Parse parse)
{
    const auto known = std::ranges::find(types, &table, &RegisteredConfigurationType::table);
    if (known != types.end())
        return *known;

    RegisteredConfigurationType& added = types.emplace_back(&table, parse);
    if (!document.empty())
        added.record = GetRecordOrReport(TryParse(parse, document));
    return added;
}

void BackendConfigurationManager::FreshDataDownload(const std::string& newDocument)
{
    waitingDocuments.push_back(newDocument);
    if (!isApplying) // Otherwise, the running ApplyDownloadsAsync also applies this document.
        Spawn(ApplyDownloadsAsync());
}

Task<> BackendConfigurationManager::ApplyDownloadsAsync()
{
    isApplying = true;
    const Finally reset([this] { isApplying = false; });
    while (!waitingDocuments.empty())
    {
        std::string newDocument = std::move(waitingDocuments.front());
        waitingDocuments.pop_front();

        // The worker gets a list of its own, because `types` can grow in the meantime.
        std::vector<Parse> parsers;
        for (const RegisteredConfigurationType& type : types)
            parsers.push_back(type.parse);
        std::vector<ParseResult> results =
            co_await RunOnWorker([parsers, newDocument] { return ParseAll(parsers, newDocument); });

        // An error must not stop the next documents.
        Guard([&] { Apply(std::move(newDocument), std::move(results)); });
    }
}

std::vector<BackendConfigurationManager::ParseResult> BackendConfigurationManager::ParseAll(
    const std::vector<Parse>& parsers, const std::string& document)
{
    std::vector<ParseResult> results;
    for (const Parse parse : parsers)
        results.push_back(TryParse(parse, document));
    return results;
}

void BackendConfigurationManager::Apply(std::string newDocument, std::vector<ParseResult> results)
{
    document = std::move(newDocument);
    // Types that were registered while the worker was parsing have no result yet.
    for (size_t i = results.size(); i < types.size(); ++i)
        results.push_back(TryParse(types[i].parse, document));

    // All records are updated before the first listener is called. A listener may register another listener, and the
    // new listener immediately gets the current record of its type.
    for (size_t i = 0; i < results.size(); ++i)
        types[i].record = GetRecordOrReport(results[i]);
    for (size_t i = 0; i < results.size(); ++i)
    {
        if (const Ref<Record> record = types[i].record)
            Guard([&] { types[i].listeners.Raise(record); });
    }
    Guard([this] { OnNewConfigurationDownload.Raise(); });
}

BackendConfigurationManager::ParseResult BackendConfigurationManager::TryParse(Parse parse, const std::string& document)
{
    try
    {
        return {.record = parse(document)};
    }
    catch (...)
    {
        return {.error = Describe(std::current_exception())};
    }
}

Ref<Record> BackendConfigurationManager::GetRecordOrReport(const ParseResult& result)
{
    if (!result.error.empty())
    {
        Host::WriteLog(Host::LogKind::Warning, "The remote configuration cannot be read. " + result.error);
        BackendConfigParseError{.Type = DocumentName, .ErrorString = result.error}.Post();
    }
    return result.record;
}

}
