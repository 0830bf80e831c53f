#pragma once

#include "Base/Errors.h"
#include "Host/Log.h"

#include <atomic>
#include <memory>

namespace Tovrask::Plinthor
{

// Sends exceptions and failed assertions from the log to the device's crash reporter. Errors from Base::Report do not
// end the game. All others are sent as fatal errors, and after a fatal error, nothing more is sent.
class ExceptionHandler
{
public:
    ExceptionHandler();
    ~ExceptionHandler();
    ExceptionHandler(const ExceptionHandler&) = delete;
    ExceptionHandler& operator=(const ExceptionHandler&) = delete;

private:
    class Queue;

    void OnLogMessage(const Host::LogMessage& message);
    void SendNonFatal(const Host::LogMessage& message);
    void SendFatal(const Host::LogMessage& message);

    std::atomic<bool> hasFatalError = false; // If true, all further errors are ignored.
    const std::shared_ptr<Queue> queue;      // errors that do not end the game
    Host::LogListener listener;
    Reporter previousReporter;
};

}
