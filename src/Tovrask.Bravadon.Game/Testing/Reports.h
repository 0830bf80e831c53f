#pragma once

#include "Base/Errors.h"
#include "Host/Log.h"

#include <deque>
#include <mutex>

namespace Tovrask::Bravadon::Game
{

// If the message reports a missing text, returns the text's key. The player would see this key in place of the text.
std::optional<std::string> TryFindMissingText(const Host::LogMessage& message);

// Collects the errors that any thread reports or logs, and missing texts. If any are left at the end, the test fails.
class Reports
{
public:
    Reports();
    ~Reports();

    std::string Take();              // takes the oldest report; empty if there is none
    int Take(std::string_view part); // takes all reports that contain this text; returns how many
    void Allow(std::string part);    // Reports that contain this text never fail the test.

private:
    void Hear(const Host::LogMessage& message);

    std::mutex mutex;
    std::deque<std::string> texts;
    std::vector<std::string> allowed = {"Websocket connection error"}; // The server may be unreachable.
    Base::Reporter reporterBefore;
    const Host::LogListener listener;
};

}
