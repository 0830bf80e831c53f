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

// Holds the remote configuration: one document, from which everybody reads the record that they need. New documents
// arrive at any time; they are read by a worker, one after the other.
class BackendConfigurationManager : public TaskOwner
{
public:
    explicit BackendConfigurationManager(Nimbrel::GridPlugin& gridPlugin);
    ~BackendConfigurationManager() { EndTasks(); }

    bool Ready() const { return !document.empty(); }

    // Calls with the record of each new document, and at once when there is one already. What the listener throws then
    // comes out here; later errors are reported. A document that does not fit the record calls nobody.
    template<std::derived_from<Record> T>
    Subscription RegisterAndTriggerConfigurationChanged(std::function<void(const T&)> listener)
    {
        const auto parse = [](std::string_view text) { return Ref<Record>(ReadJson<T>(text, PlinthorJson)); };
        return Register(T::recordTable, parse,
            [listener = std::move(listener)](const Record& record) { listener(static_cast<const T&>(record)); });
    }

    Event<> OnNewConfigurationDownload; // All listeners know the new document.

private:
    using Parse = Ref<Record> (*)(std::string_view document);
    using Listener = std::function<void(const Record& record)>;

    struct ParseResult
    {
        Ref<Record> record; // Null when the document does not fit.
        std::string error;
    };

    struct RegisteredConfigurationType
    {
        const RecordTable* table;
        Parse parse;
        Ref<Record> record = {}; // from the current document; null for none
        Event<Ref<Record>> listeners = {};
    };

    Subscription Register(const RecordTable& table, Parse parse, Listener listener);
    RegisteredConfigurationType& FindOrAddType(const RecordTable& table, Parse parse);

    void FreshDataDownload(const std::string& newDocument);
    Task<> ApplyDownloadsAsync();
    void Apply(std::string newDocument, std::vector<ParseResult> results);

    static ParseResult TryParse(Parse parse, const std::string& document); // Any thread may.
    static Ref<Record> RecordOf(const ParseResult& result);                // Reports why there is none.

    std::string document;                          // Empty for none.
    std::deque<RegisteredConfigurationType> types; // Listeners may register more while these are told.
    std::deque<std::string> downloads;
    bool isApplying = false;
    Subscription download;
};

}
