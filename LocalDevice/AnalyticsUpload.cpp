#include "LocalDevice/AnalyticsUpload.h"

#include "Host/Files.h"
#include "Host/Log.h"

namespace LocalDevice
{

using namespace Base;
using namespace Tovrask::Bravadon::Networking;

namespace
{

constexpr auto ShortestPause = TimeSpan::FromSeconds(5);
constexpr auto LongestPause = TimeSpan::FromMinutes(10);
constexpr const char* File = "Analytics/waiting.jsonl";

std::string ReadWaiting(const Host::IFiles& files)
{
    try
    {
        return files.TryRead(File).value_or("");
    }
    catch (const IoException& error)
    {
        Host::WriteLog(Host::LogKind::Warning, "Events of earlier runs are lost. " + error.Message());
        return {};
    }
}

}

AnalyticsUpload::AnalyticsUpload(ApiClientInfo client, Host::IFiles& files)
    : client(std::move(client), true), files(files), waiting(ReadWaiting(files))
{
    waiting.resize(waiting.rfind('\n') + 1); // A crash may have cut the last event.
    if (!waiting.empty())
        Spawn(SendAll());
}

void AnalyticsUpload::Add(std::string_view event)
{
    const size_t end = waiting.size();
    waiting.append(event) += '\n';
    if (waiting.size() > MostBytes)
    {
        // Much at once: a player who stays without a connection must not wait for it at each event.
        waiting.erase(0, waiting.find('\n', waiting.size() - MostBytes * 3 / 4) + 1);
        Store();
    }
    else
        files.AppendInBackground(File, std::string_view(waiting).substr(end));
    if (!isSending)
        Spawn(SendAll());
}

Task<> AnalyticsUpload::SendAll()
{
    isSending = true;
    TimeSpan pause = ShortestPause;
    while (!waiting.empty())
    {
        co_await Delay(pause);
        sending = std::exchange(waiting, {});
        const bool hasArrived = co_await TrySend(sending);
        if (!hasArrived)
            waiting.insert(0, sending); // As the file has them.
        sending.clear();
        if (hasArrived)
            Store();
        pause = hasArrived ? ShortestPause : std::min(pause * 2, LongestPause);
    }
    isSending = false;
}

Task<bool> AnalyticsUpload::TrySend(std::string events)
{
    try
    {
        co_await client.PostAsync({.Endpoint = "/analytics"}, std::move(events));
        co_return true;
    }
    catch (const Exception&)
    {
        co_return false; // It is tried again.
    }
}

void AnalyticsUpload::Store() { files.WriteInBackground(File, sending + waiting); }

}
