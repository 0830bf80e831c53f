#pragma once

#include "Base/Time.h"

#include <algorithm>

namespace LocalServer
{

// Guild weeks begin on Sundays, in UTC. Twelve of them are a season.
struct GuildWeek
{
    static constexpr int PerSeason = 12;

    int number = 0; // number of weeks since 2023-01-01

    static GuildWeek Current()
    {
        return {std::max(0, static_cast<int>((Base::DateTime::UtcNow() - GuildWeek().Start()).TotalDays() / 7))};
    }

    int Season() const { return number / PerSeason + 1; }
    int Index() const { return number % PerSeason; }
    GuildWeek FirstOfSeason() const { return {number - Index()}; }
    GuildWeek LastOfSeason() const { return {number - Index() + PerSeason - 1}; }
    Base::DateTime Start() const { return Base::DateTime(2023, 1, 1, Base::DateTimeKind::Utc).AddDays(7.0 * number); }
    Base::DateTime End() const { return Start().AddDays(7); }
};

}
