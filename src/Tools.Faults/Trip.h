#pragma once

#include "Tools.Faults/Fault.h"
#include "Tools.Faults/Ways.h"

#include <algorithm>

namespace Faults
{

// A kind of fault, such as a killed game or a damaged file.
struct Kind
{
    const char* name;
    const char* about;
    std::unique_ptr<Fault> (*make)(Moments& moments);
    std::vector<std::string> ways; // The fault can only do harm on Ways whose names begin with one of these texts.
    int step = 1;                  // Only every step-th moment is tried. Above 1 for a kind with too many moments.

    bool IsWorth(const Way& way) const
    {
        return std::ranges::any_of(ways, [&](const std::string& name) { return way.name.starts_with(name); });
    }
};

const std::vector<Kind>& AllKinds();

// What the player owns and has done. The keys are used in messages.
using Books = std::map<std::string, int64_t>;

// Plays one Way through the game again and again, each time with a fault at another moment.
class Trips
{
public:
    Trips(const Kind& kind, const Way& way);

    // The first moment has the number 1.
    const std::vector<std::string>& AllMoments() const { return withoutFault.moments; }
    std::vector<std::string> Try(int moment) const; // what went wrong for the player

private:
    struct Arrival
    {
        std::vector<std::string> moments;
        std::vector<std::string> findings;
        std::string story; // details about the findings
        Books books;
        bool mayEarn = false;
        bool mayLose = false;
    };

    Arrival MakeTrip(int moment, uint64_t seed) const;
    static void ReadResult(Traveller& traveller, Books& payments, Arrival& arrival);
    std::string CompareWithExpected(Books found, bool mayEarn) const;

    const Kind& kind;
    const Way& way;
    MemoryFiles disk;     // the player's disk at the start of the way
    Arrival withoutFault; // the trip without a fault; its books hold only the amounts that are equal for all Seeds
};

}
