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
    : download(gridPlugin.OnFreshDataDownload.Subscribe(this, &BackendConfigurationManager::FreshDataDownload))
{
    const std::string held = gridPlugin.LoadGridData();
    if (!IsBlank(held))
        document = held;
}

Subscription BackendConfigurationManager::Register(const RecordTable& table, Parse parse, Listener listener)
{
    RegisteredConfigurationType& type = FindOrAddType(table, parse);
    const auto tell = [listener](const Ref<Record>& record)
    {
        try
        {
            listener(*record);
        }
        catch (...)
        {
            BackendConfigApplyError{.Type = DocumentName, .ErrorString = Describe(std::current_exception())}.Post();
            throw;
        }
    };
    Subscription subscription = type.listeners.Subscribe(tell);
    if (const Ref<Record> record = type.record)
        tell(record);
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
    downloads.push_back(newDocument);
    if (!isApplying)
        Spawn(ApplyDownloadsAsync());
}

Task<> BackendConfigurationManager::ApplyDownloadsAsync()
{
    isApplying = true;
    const Finally reset([this] { isApplying = false; });
    while (!downloads.empty())
    {
        std::string newDocument = std::move(downloads.front());
        downloads.pop_front();

        std::vector<Parse> parsers;
        for (const RegisteredConfigurationType& type : types)
            parsers.push_back(type.parse);

        std::vector<ParseResult> results = co_await RunOnWorker(
            [parsers, newDocument]
            {
                std::vector<ParseResult> parsed;
                for (const Parse parse : parsers)
                    parsed.push_back(TryParse(parse, newDocument));
                return parsed;
            });
        Guard([&] { Apply(std::move(newDocument), std::move(results)); });
    }
}

void BackendConfigurationManager::Apply(std::string newDocument, std::vector<ParseResult> results)
{
    document = std::move(newDocument);
    for (size_t i = results.size(); i < types.size(); ++i) // types that were registered while the worker was parsing
        results.push_back(TryParse(types[i].parse, document));

    // A listener may register another listener, which gets its record at once. So all records are updated before any
    // listener is called.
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
