#include "LocalDevice/AnalyticsUpload.h"

#include "Base/Guid.h"
#include "Host/Files.h"
#include "Host/Log.h"

namespace LocalDevice
{

using namespace Base;
using namespace Tovrask::Bravadon::Networking;

namespace
{

constexpr auto FirstPause = TimeSpan::FromSeconds(5); // Short, because events of the last run may still be waiting.
constexpr auto UsualPause = TimeSpan::FromMinutes(1); // More events at once can be compressed better.
constexpr auto LongestPause = TimeSpan::FromMinutes(10);
constexpr const char* EventAboutSpeed = R"("gid":"performance")";

// Each line of the file is an event. If an upload has begun, its events come first, followed by the line "#<number>".
constexpr const char* File = "Analytics/waiting.jsonl";
constexpr char Mark = '#';

// Returns a number for a new upload. It begins with the time, so that the numbers sort by time.
std::string NewNumber() { return std::to_string(DateTime::UtcNow().UnixMilliseconds()) + "-" + NewGuid(); }

std::string ReadWaiting(const Host::IFiles& files)
{
    try
    {
        return files.TryRead(File).value_or("");
    }
    catch (const IoException& error)
    {
        Host::WriteLog(Host::LogKind::Warning, "The analytics events of earlier runs are lost. " + error.Message());
        return {};
    }
}

}

AnalyticsUpload::AnalyticsUpload(ApiClientInfo client, Host::IFiles& files)
    : client(std::move(client), /*useGzipCompressionForRequests=*/true),
      files(files),
      waiting(ReadWaiting(files)),
      pause(FirstPause)
{
    if (!waiting.empty() && !waiting.ends_with('\n'))
    {
        // A crash has cut the last event. If it stays in the file, the next event is added to the same line.
        waiting.resize(waiting.rfind('\n') + 1);
        files.WriteInBackground(File, waiting, Host::Survives::Kill);
    }
    RestoreUpload();
    if (!sending.empty() || !waiting.empty())
        Spawn(SendAll());
}

void AnalyticsUpload::Add(std::string_view event)
{
    const std::string line = std::string(event) + '\n';
    waiting += line;
    if (waiting.size() > MostBytes)
    {
        MakeRoom();
        Store(); // Events were removed, so the whole file must be written.
    }
    else
        files.AppendInBackground(File, line);
    if (!isSending)
        Spawn(SendAll());
}

// Moves the events of an unfinished upload from `waiting` to `sending`. In the file, the line "#<number>" separates
// them from newer events.
void AnalyticsUpload::RestoreUpload()
{
    const size_t endOfEvents = waiting.find(std::string{'\n', Mark});
    if (endOfEvents == std::string::npos)
        return;

    const size_t mark = endOfEvents + 1;
    const size_t numberStart = mark + 1;
    // Each line has a line break at its end, because the constructor has removed an incomplete last line.
    const size_t numberEnd = waiting.find('\n', numberStart);
    sending = waiting.substr(0, mark);
    number = waiting.substr(numberStart, numberEnd - numberStart);
    waiting.erase(0, numberEnd + 1);
}

Task<> AnalyticsUpload::SendAll()
{
    isSending = true;
    while (!sending.empty() || !waiting.empty())
    {
        co_await Delay(pause); // More events arrive meanwhile, and are sent together.
        if (sending.empty())
        {
            sending = std::exchange(waiting, {});
            number = NewNumber();
            // After a restart, this line separates the events of the upload from newer events.
            files.AppendInBackground(File, Mark + number + "\n");
        }
        const bool hasArrived = co_await TrySend(number, sending);
        if (hasArrived)
        {
            sending.clear();
            Store();
            pause = UsualPause;
        }
        else
            pause = std::min(std::max(pause, UsualPause) * 2, LongestPause);
    }
    isSending = false;
}

Task<bool> AnalyticsUpload::TrySend(std::string uploadNumber, std::string events)
{
    try
    {
        co_await client.PostAsync(
            {.Endpoint = "/analytics", .QueryParameters = {{"number", std::move(uploadNumber)}}}, std::move(events));
        co_return true;
    }
    catch (const Exception&)
    {
        co_return false; // SendAll tries it again.
    }
}

// Drops all events about speed, then the oldest events until a quarter of the space is free. Without free space, the
// whole file would be written again for each new event while there is no connection.
void AnalyticsUpload::MakeRoom()
{
    constexpr size_t MostBytesLeft = MostBytes * 3 / 4;
    std::string others;
    for (size_t start = 0, end = 0; start < waiting.size(); start = end)
    {
        end = waiting.find('\n', start) + 1;
        const std::string_view event = std::string_view(waiting).substr(start, end - start);
        if (event.find(EventAboutSpeed) == event.npos)
            others += event;
    }
    if (others.size() > MostBytesLeft)
        others.erase(0, others.find('\n', others.size() - MostBytesLeft) + 1);
    waiting = std::move(others);
}

void AnalyticsUpload::Store()
{
    const std::string upload = sending.empty() ? "" : sending + Mark + number + "\n";
    files.WriteInBackground(File, upload + waiting, Host::Survives::Kill);
}

}
