#pragma once

#include "Base/Time.h"

namespace LocalServer
{

// A ranked season is a month of the calendar, in UTC.
struct RankedSeason
{
    int number = 0; // The first season has the number 1.

    static RankedSeason Current();

    std::string Id() const { return "Season" + std::to_string(number); }
    Base::DateTime Start() const;
    Base::DateTime End() const { return RankedSeason{number + 1}.Start(); }
};

}
