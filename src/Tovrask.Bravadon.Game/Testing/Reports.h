#pragma once

#include "Base/Errors.h"
#include "Host/Log.h"

#include <deque>
#include <mutex>

namespace Tovrask::Bravadon::Game
{

// The key that the player would read in place of a text, if the message tells of one.
std::optional<std::string> TryFindMissingText(const Host::LogMessage& message);

// Collects the errors that any thread reports or logs, and missing texts. Those that nobody has taken at its end fail
// the test.
class Reports
{
public:
    Reports();
    ~Reports();

    std::string Take();              // the oldest; empty without any
    int Take(std::string_view part); // all that contain this
    void Allow(std::string part);    // Reports that contain this never fail the test.

private:
    void Hear(const Host::LogMessage& message);

    std::mutex mutex;
    std::deque<std::string> texts;
    std::vector<std::string> allowed = {"Websocket connection error"}; // The server may be away.
    Base::Reporter reporterBefore;
    const Host::LogListener listener;
};

}
