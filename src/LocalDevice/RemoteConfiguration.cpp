#include "LocalDevice/RemoteConfiguration.h"

#include "Base/Hash.h"
#include "Base/JsonText.h"
#include "Host/Log.h"
#include "Host/Preferences.h"
#include "LocalDevice/Mailbox.h"

namespace LocalDevice
{

using namespace Base;
using namespace Tovrask::Bravadon::Networking;

namespace
{

constexpr auto Interval = TimeSpan::FromMinutes(1);
constexpr auto IntervalWithoutDocument = TimeSpan::FromSeconds(3); // The first start of the game waits for a document.
constexpr auto RequestTimeout = TimeSpan::FromSeconds(10);
constexpr const char* Key = "document";

bool IsJsonObject(const std::string& text)
{
    try
    {
        const JsonText json(text);
        const JsonValue& root = json[0];
        return root.kind == JsonValue::Kind::Object;
    }
    catch (const FormatException&)
    {
        return false;
    }
}

}

RemoteConfiguration::RemoteConfiguration(ApiClientInfo client, Host::PreferenceStore& store, Mailbox& mailbox)
    : client(std::move(client), /*useGzipCompressionForRequests=*/true), store(store), mailbox(mailbox)
{
    Spawn(KeepFresh());
}

std::string RemoteConfiguration::Document() const
{
    const std::string* stored = store.TryGet(Key);
    return fetched.empty() && stored ? *stored : fetched;
}

Task<> RemoteConfiguration::KeepFresh()
{
    while (true)
    {
        try
        {
            // The server compares the checksum, and sends the document only if it has changed.
            const std::string answer = co_await client.GetResponseAsync({.Endpoint = "/configuration",
                .Timeout = RequestTimeout,
                .QueryParameters = {{"known", Crc32(Document())}}});
            StoreIfNew(answer);
        }
        catch (const CanceledException&)
        {
            co_return; // The game ends.
        }
        catch (const Exception& error)
        {
            Host::WriteLog(Host::LogKind::Warning, "The previous remote configuration is kept. " + error.Message());
        }
        co_await Delay(Document().empty() ? IntervalWithoutDocument : Interval);
    }
}

void RemoteConfiguration::StoreIfNew(const std::string& document)
{
    if (document.empty() || document == Document()) // The server sends an empty text if nothing has changed.
        return;
    if (!IsJsonObject(document))
        throw FormatException("The new remote configuration is no JSON object.");

    fetched = document;
    Guard([&] { store.Set(Key, document); }); // A full disk must not keep the game from starting.
    mailbox.Send("_OnFreshGridDataDownload", document);
}

}
