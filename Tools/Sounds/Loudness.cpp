#include "Tools/Sounds/Loudness.h"

#include <algorithm>
#include <cmath>

namespace Sounds
{

namespace
{

constexpr size_t Step = SampleRate / 10;
constexpr size_t StepsInWindow = 4;

struct Filter
{
    double b0, b1, b2, a1, a2;
    double first = 0, second = 0;

    double Apply(double sample)
    {
        const double result = b0 * sample + first;
        first = b1 * sample - a1 * result + second;
        second = b2 * sample - a2 * result;
        return result;
    }
};

// Adds the energy of each tenth of a second. The head makes high sounds louder, and very low ones are not heard.
void AddEnergy(const std::vector<float>& samples, std::vector<double>& energy)
{
    Filter head{1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585};
    Filter low{1, -2, 1, -1.99004745483398, 0.99007225036621};
    energy.resize(std::max(energy.size(), samples.size() / Step + 1));
    for (size_t i = 0; i < samples.size(); ++i)
        energy[i / Step] += std::pow(low.Apply(head.Apply(samples[i])), 2);
}

}

double LoudnessOf(const Stereo& sound)
{
    std::vector<double> energy;
    AddEnergy(sound.left, energy);
    AddEnergy(sound.right, energy);

    double loudest = 0;
    for (size_t i = 0; i < energy.size(); ++i)
    {
        double window = 0;
        for (size_t step = i; step < std::min(i + StepsInWindow, energy.size()); ++step)
            window += energy[step];
        loudest = std::max(loudest, window);
    }
    return -0.691 + 10 * std::log10(loudest / (Step * StepsInWindow) + 1e-20);
}

double PeakOf(const Stereo& sound)
{
    float peak = 0;
    for (const std::vector<float>* samples : {&sound.left, &sound.right})
    {
        for (const float sample : *samples)
            peak = std::max(peak, std::abs(sample));
    }
    return 20 * std::log10(peak + 1e-20);
}

}
