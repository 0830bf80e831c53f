#pragma once

#include "Base/Errors.h"
#include "Host/Log.h"

#include <atomic>
#include <memory>

namespace Tovrask::Plinthor
{

// While it lives, errors reach the device's crash reporter: those that the game survives, which Base::Report hands
// over, and the one that ends it, which is any other exception or failed assertion in the log.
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

    std::atomic<bool> isOpen = true;    // Nothing counts any more after a fatal error.
    const std::shared_ptr<Queue> queue; // errors that the game survives
    Host::LogListener listener;
    Reporter reporterBefore;
};

}
