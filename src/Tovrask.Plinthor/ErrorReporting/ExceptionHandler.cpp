#include "Tovrask.Plinthor/ErrorReporting/ExceptionHandler.h"

#include "Base/MainLoop.h"
#include "Tovrask.Nimbrel/ExceptionHandlingPlugin.h"

#include <mutex>

namespace Tovrask::Plinthor
{

using namespace Nimbrel::ExceptionHandlingPlugin;

namespace
{

thread_local bool isNonFatal = false; // true while this thread logs an exception that does not end the game

// LogException calls OnLogMessage, which treats an exception as fatal unless isNonFatal is true.
void LogNonFatal(const std::exception_ptr& error)
{
    isNonFatal = true;
    const Finally reset([] { isNonFatal = false; });
    Host::LogException(error);
}

// Sends a message to the crash reporter with `dispatch`. If `dispatch` throws, the exception is only written to the
// log, because reporting it could cause the same exception again.
void Send(const Host::LogMessage& message, void (*dispatch)(const std::string& text, std::string_view stackTrace))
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
            Send(message, DispatchException);
    }

private:
    std::mutex mutex;
    std::vector<Host::LogMessage> messages;
};

ExceptionHandler::ExceptionHandler()
    : queue(std::make_shared<Queue>()),
      listener([this](const Host::LogMessage& message) { OnLogMessage(message); }),
      previousReporter(SetReporter(LogNonFatal)) // The destructor restores the previous reporter.
{
}

ExceptionHandler::~ExceptionHandler()
{
    SetReporter(std::move(previousReporter));
    queue->Flush();
}

void ExceptionHandler::OnLogMessage(const Host::LogMessage& message)
{
    if (message.kind != Host::LogKind::Exception && message.kind != Host::LogKind::Assert)
        return;

    if (isNonFatal)
        SendNonFatal(message);
    else
        SendFatal(message);
}

void ExceptionHandler::SendNonFatal(const Host::LogMessage& message)
{
    if (hasFatalError)
        return; // The game is about to end, so no more errors are sent.

    // Any thread can log an error, but only the main thread sends errors.
    queue->Add(message);
    MainLoop::Post([queue = queue] { queue->Flush(); });
}

void ExceptionHandler::SendFatal(const Host::LogMessage& message)
{
    // The device ends the game after the first fatal error, so no more errors are sent.
    const bool isFirst = !hasFatalError.exchange(true);
    if (!isFirst)
        return;

    const auto sendAll = [queue = queue, message]
    {
        queue->Flush(); // After the fatal error, it would be too late for the waiting messages.
        Send(message, DispatchFatalException);
    };
    // Only the main thread sends errors.
    if (MainLoop::IsMainThread())
        sendAll();
    else
        MainLoop::Post(sendAll);
}

}
