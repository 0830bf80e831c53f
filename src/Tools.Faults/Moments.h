#pragma once

#include <string>
#include <vector>

namespace Faults
{

// Counts the moments at which something could go wrong. At one of them it does, or at none while they are counted.
class Moments
{
public:
    explicit Moments(int chosen = 0) : chosen(chosen) {}

    // True: it goes wrong now.
    bool Comes(std::string name)
    {
        if (isOver)
            return false;
        names.push_back(std::move(name));
        return std::ssize(names) == chosen;
    }

    void End() { isOver = true; }

    const std::vector<std::string>& Names() const { return names; }
    bool HasCome() const { return chosen > 0 && std::ssize(names) >= chosen; }

private:
    const int chosen; // the first is 1
    bool isOver = false;
    std::vector<std::string> names;
};

}
