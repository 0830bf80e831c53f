#include "LocalServer/RankedMode/RankedSeason.h"

namespace LocalServer
{

using Base::DateTime;

namespace
{

constexpr int FirstYear = 2024; // January of that year was the first season.

}

RankedSeason RankedSeason::Current()
{
    const DateTime now = DateTime::UtcNow();
    return {(now.Year() - FirstYear) * 12 + now.Month()};
}

DateTime RankedSeason::Start() const
{
    const DateTime today = DateTime::UtcNow().Date();
    return today.AddDays(1 - today.Day()).AddMonths(number - Current().number);
}

}
