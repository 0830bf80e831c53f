#pragma once

#include "Tools.Faults/Fault.h"
#include "Tools.Faults/Ways.h"

#include <algorithm>

namespace Faults
{

// One kind of what can go wrong.
struct Kind
{
    const char* name;
    const char* about;
    std::unique_ptr<Fault> (*make)(Moments& moments);
    std::vector<std::string> ways; // on which it can do harm, by their names or how these begin
    int step = 1;                  // Where there are too many moments, each so many-th stands for the others.

    bool IsWorth(const Way& way) const
    {
        return std::ranges::any_of(ways, [&](const std::string& name) { return way.name.starts_with(name); });
    }
};

const std::vector<Kind>& AllKinds();

// What the player has and has done, by names for messages.
using Books = std::map<std::string, int64_t>;

// Goes the same way again and again, each time with something else that goes wrong.
class Trips
{
public:
    Trips(const Kind& kind, const Way& way);

    const std::vector<std::string>& AllMoments() const { return sound.moments; } // The first has the number 1.
    std::vector<std::string> Try(int moment) const;                              // What the player should not have met.

private:
    struct Arrival
    {
        std::vector<std::string> moments;
        std::vector<std::string> findings;
        std::string story; // that belongs to them
        Books books;
        bool mayEarn = false;
        bool mayLose = false;
    };

    Arrival Go(int moment, uint64_t seed) const;

    const Kind& kind;
    const Way& way;
    MemoryFiles disk; // of the player who sets out
    Arrival sound;    // when nothing goes wrong. Its books hold only what all Seeds give alike.
};

}
