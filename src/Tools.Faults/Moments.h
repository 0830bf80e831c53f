#pragma once

#include <string>
#include <vector>

namespace Faults
{

// Counts the moments at which a fault could happen. The fault happens at the chosen moment. If none is chosen, the
// moments are only counted.
class Moments
{
public:
    explicit Moments(int chosen = 0) : chosen(chosen) {}

    // Counts one more moment at which the fault could happen. Returns true if the fault should happen now.
    bool ShouldHappen(std::string name)
    {
        if (isOver)
            return false;
        names.push_back(std::move(name));
        return std::ssize(names) == chosen;
    }

    void End() { isOver = true; }

    const std::vector<std::string>& Names() const { return names; }
    bool HasHappened() const { return chosen > 0 && std::ssize(names) >= chosen; }

private:
    const int chosen; // number of the moment with the fault, from 1; 0 for none
    bool isOver = false;
    std::vector<std::string> names;
};

}
