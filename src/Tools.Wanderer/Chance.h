#pragma once

#include <random>
#include <vector>

namespace Wandering
{

// The wanderer's own random numbers. So the random numbers of the game do not change the wanderer's moves.
class Chance
{
public:
    explicit Chance(uint64_t seed) : generator(seed) {}

    double Between(double from, double to) { return std::uniform_real_distribution(from, to)(generator); }
    int Below(size_t count) { return static_cast<int>(generator() % count); }
    bool OneIn(size_t count) { return Below(count) == 0; }

    template<class Choices>
    const auto& OneOf(const Choices& choices)
    {
        return choices[Below(std::size(choices))];
    }

    size_t Weighted(const std::vector<double>& weights)
    {
        return std::discrete_distribution<size_t>(weights.begin(), weights.end())(generator);
    }

private:
    std::mt19937_64 generator;
};

}
