#pragma once

#include "Base/Errors.h"
#include "Host/Log.h"

#include <atomic>
#include <memory>

namespace Tovrask::Plinthor
{

// While this object exists, exceptions and failed assertions in the log are sent to the device's crash reporter. They
// are fatal errors, unless they come from Base::Report.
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

    std::atomic<bool> isOpen = true;    // false after a fatal error; all further errors are then ignored
    const std::shared_ptr<Queue> queue; // errors that the game survives
    Host::LogListener listener;
    Reporter reporterBefore;
};

}
