#pragma once

#include "Base/Task.h"
#include "Tovrask.Plinthor/PlinthorJson.h"

#include <concepts>
#include <deque>
#include <functional>
#include <string>
#include <vector>

namespace Tovrask::Nimbrel
{
class GridPlugin;
}

namespace Tovrask::Plinthor
{

// Holds the remote configuration, which is one document. Each listener gets the document as a record with the fields
// that it needs. New documents can arrive at any time. A worker parses them one after the other.
class BackendConfigurationManager : public TaskOwner
{
public:
    explicit BackendConfigurationManager(Nimbrel::GridPlugin& gridPlugin);
    ~BackendConfigurationManager() { EndTasks(); }

    bool Ready() const { return !document.empty(); }

    // Calls the listener with the record of each new document. If there is a document already, the listener is also
    // called at once, and its exceptions reach the caller. Exceptions from later calls are only reported. A document
    // that cannot be read as this record is skipped.
    template<std::derived_from<Record> T>
    Subscription RegisterAndTriggerConfigurationChanged(std::function<void(const T&)> listener)
    {
        const auto parse = [](std::string_view text) { return Ref<Record>(ReadJson<T>(text, PlinthorJson)); };
        return Register(T::recordTable, parse,
            [listener = std::move(listener)](const Record& record) { listener(static_cast<const T&>(record)); });
    }

    Event<> OnNewConfigurationDownload; // raised after all listeners were called

private:
    using Parse = Ref<Record> (*)(std::string_view document);
    using Listener = std::function<void(const Record& record)>;

    struct ParseResult
    {
        Ref<Record> record; // null if the document cannot be read as this record
        std::string error;
    };

    struct RegisteredConfigurationType
    {
        const RecordTable* table;
        Parse parse;
        Ref<Record> record = {}; // from the current document; null if there is no document or if it cannot be read
        Event<Ref<Record>> listeners = {};
    };

    Subscription Register(const RecordTable& table, Parse parse, Listener listener);
    RegisteredConfigurationType& FindOrAddType(const RecordTable& table, Parse parse);

    void FreshDataDownload(const std::string& newDocument);
    Task<> ApplyDownloadsAsync();
    void Apply(std::string newDocument, std::vector<ParseResult> results);

    // These two functions are thread-safe.
    static std::vector<ParseResult> ParseAll(const std::vector<Parse>& parsers, const std::string& document);
    static ParseResult TryParse(Parse parse, const std::string& document);

    static Ref<Record> GetRecordOrReport(const ParseResult& result); // null if there was an error, which is reported

    std::string document;                          // empty until there is a document
    std::deque<RegisteredConfigurationType> types; // a deque, so that listeners can register types while being called
    std::deque<std::string> waitingDocuments;      // downloaded, but not applied yet
    bool isApplying = false;
    Subscription downloadSubscription;
};

}
