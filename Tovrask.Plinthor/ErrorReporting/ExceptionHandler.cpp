#include "Tovrask.Plinthor/ErrorReporting/ExceptionHandler.h"

#include "Base/MainLoop.h"
#include "Tovrask.Nimbrel/ExceptionHandlingPlugin.h"

namespace Tovrask::Plinthor
{

namespace
{

thread_local bool isSurvived = false; // the exception that this thread is logging

void LogSurvived(const std::exception_ptr& error)
{
    isSurvived = true;
    const Finally reset([] { isSurvived = false; });
    Host::LogException(error);
}

// An error in here must not come back as one to hand over.
void HandOver(const Host::LogMessage& message, bool isFatal)
{
    using namespace Nimbrel::ExceptionHandlingPlugin;
    try
    {
        isFatal ? DispatchFatalException(message.text, message.stackTrace)
                : DispatchException(message.text, message.stackTrace);
    }
    catch (const std::exception& error)
    {
        Host::WriteLog(Host::LogKind::Error, "An error is not reported. " + Describe(error));
    }
}

}

ExceptionHandler::ExceptionHandler()
    : listener([this](const Host::LogMessage& message) { OnLogMessage(message); }),
      reporterBefore(SetReporter(LogSurvived))
{
}

ExceptionHandler::~ExceptionHandler() { SetReporter(std::move(reporterBefore)); }

void ExceptionHandler::OnLogMessage(const Host::LogMessage& message)
{
    if (message.kind != Host::LogKind::Exception && message.kind != Host::LogKind::Assert)
        return;

    const bool isFatal = !isSurvived;
    const bool wasOpen = isFatal ? isOpen.exchange(false) : isOpen.load();
    if (!wasOpen)
        return;

    if (isFatal && MainLoop::IsMainThread())
        HandOver(message, true);
    else
        MainLoop::Post([=] { HandOver(message, isFatal); });
}

}
