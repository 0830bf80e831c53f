#pragma once

#include "Base/Errors.h"
#include "Host/Log.h"

#include <atomic>
#include <memory>

namespace Tovrask::Plinthor
{

// While this object exists, errors are sent to the device's crash reporter. Errors from Base::Report are those that the
// game survives. Any other exception or failed assertion in the log is a fatal error.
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
