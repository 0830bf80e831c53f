#include "Tovrask.Plinthor/ErrorReporting/ExceptionHandler.h"

#include "Base/MainLoop.h"
#include "Tovrask.Nimbrel/ExceptionHandlingPlugin.h"

#include <mutex>

namespace Tovrask::Plinthor
{

using namespace Nimbrel::ExceptionHandlingPlugin;

namespace
{

thread_local bool isSurvived = false; // true while this thread logs an exception that the game survives

// LogException calls OnLogMessage, which sends all errors as fatal errors unless isSurvived is true.
void LogSurvived(const std::exception_ptr& error)
{
    isSurvived = true;
    const Finally reset([] { isSurvived = false; });
    Host::LogException(error);
}

// Catches its own errors, because each of them would otherwise cause another report.
void HandOver(const Host::LogMessage& message, void (*dispatch)(const std::string& text, std::string_view stackTrace))
{
    try
    {
        dispatch(message.text, message.stackTrace);
    }
    catch (const std::exception& error)
    {
        Host::WriteLog(Host::LogKind::Error, "An error could not be reported. " + Describe(error));
    }
}

}

// Any thread can add messages. The main thread sends them to the crash reporter in the next frame. If no frame follows,
// the destructor of ExceptionHandler sends them.
class ExceptionHandler::Queue
{
public:
    void Add(const Host::LogMessage& message)
    {
        const std::lock_guard guard(mutex);
        messages.push_back(message);
    }

    void Flush()
    {
        std::unique_lock guard(mutex);
        const std::vector<Host::LogMessage> waiting = std::exchange(messages, {});
        guard.unlock(); // Other threads need not wait until the messages are sent.
        for (const Host::LogMessage& message : waiting)
            HandOver(message, DispatchException);
    }

private:
    std::mutex mutex;
    std::vector<Host::LogMessage> messages;
};

ExceptionHandler::ExceptionHandler()
    : queue(std::make_shared<Queue>()),
      listener([this](const Host::LogMessage& message) { OnLogMessage(message); }),
      reporterBefore(SetReporter(LogSurvived))
{
}

ExceptionHandler::~ExceptionHandler()
{
    SetReporter(std::move(reporterBefore));
    queue->Flush();
}

void ExceptionHandler::OnLogMessage(const Host::LogMessage& message)
{
    if (message.kind != Host::LogKind::Exception && message.kind != Host::LogKind::Assert)
        return;

    if (isSurvived)
        SendSurvived(message);
    else
        SendFatal(message);
}

void ExceptionHandler::SendSurvived(const Host::LogMessage& message)
{
    if (!isOpen)
        return; // After a fatal error, no more errors are sent.

    queue->Add(message);
    MainLoop::Post([queue = queue] { queue->Flush(); });
}

void ExceptionHandler::SendFatal(const Host::LogMessage& message)
{
    // The device ends the game after the first fatal error, so no more errors are sent.
    if (!isOpen.exchange(false))
        return;

    const auto end = [queue = queue, message]
    {
        queue->Flush();
        HandOver(message, DispatchFatalException);
    };
    if (MainLoop::IsMainThread())
        end();
    else
        MainLoop::Post(end);
}

}
