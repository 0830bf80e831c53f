#pragma once

#include <vector>

namespace Base
{

// At most so many in a while, by any clock that tells seconds.
class Quota
{
public:
    Quota(size_t most, double seconds) : most(most), seconds(seconds) {}

    // Whether one more may come now. Only then does it count.
    bool Take(double now)
    {
        std::erase_if(taken, [&](double time) { return now < time || now - time >= seconds; }); // Clocks are set back.
        if (taken.size() >= most)
            return false;

        taken.push_back(now);
        return true;
    }

    void Exhaust(double now) { taken.assign(most, now); }

private:
    size_t most;
    double seconds;
    std::vector<double> taken; // when the last ones came
};

}
