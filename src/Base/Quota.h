#pragma once

#include <vector>

namespace Base
{

// Limits how often something may happen, for example 5 times a minute. Works with any clock that counts in seconds.
class Quota
{
public:
    Quota(size_t most, double seconds) : most(most), seconds(seconds) {}

    // If the limit allows one more use now, counts it and returns true.
    bool Take(double now)
    {
        std::erase_if(taken, [&](double time) { return now < time || now - time >= seconds; }); // clocks can go back
        if (taken.size() >= most)
            return false;

        taken.push_back(now);
        return true;
    }

    void Exhaust(double now) { taken.assign(most, now); }

private:
    size_t most;
    double seconds;
    std::vector<double> taken; // the times of the last uses
};

}
