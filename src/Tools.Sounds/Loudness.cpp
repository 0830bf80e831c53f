#include "Tools.Sounds/Loudness.h"

#include "Base/Errors.h"
#include "Base/Format.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>

namespace Sounds
{

namespace
{

constexpr size_t Step = SampleRate / 10;
constexpr size_t StepsInWindow = 4;
constexpr size_t StepsInSecond = 10;

// These limits accept the sound of a quiet wind, and music with a short pause.
constexpr double SoftestOnPhone = -44; // LUFS
constexpr double DeepestGap = 25;      // decibels below the loudest part of a loop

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

// Returns the energy that people hear in each tenth of a second. One filter imitates the head, which makes high sounds
// louder. The other one removes very low sounds, which people hardly hear.
std::vector<double> EnergyOf(const Stereo& sound)
{
    std::vector<double> energy(sound.left.size() / Step + 1);
    for (const std::vector<float>* samples : {&sound.left, &sound.right})
    {
        // These coefficients are from ITU-R BS.1770, for 48,000 samples a second.
        Filter head{1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585};
        Filter low{1, -2, 1, -1.99004745483398, 0.99007225036621};
        for (size_t i = 0; i < samples->size(); ++i)
            energy[i / Step] += std::pow(low.Apply(head.Apply((*samples)[i])), 2);
    }
    return energy;
}

double ToLoudness(double energy, size_t steps)
{
    return -0.691 + 10 * std::log10(energy / static_cast<double>(Step * steps) + 1e-20);
}

double StepBetween(const Stereo& sound, size_t from, size_t to)
{
    return std::max(std::abs(sound.left[to] - sound.left[from]), std::abs(sound.right[to] - sound.right[from]));
}

}

double LoudnessOf(const Stereo& sound)
{
    const std::vector<double> energy = EnergyOf(sound);
    double loudest = 0;
    for (size_t i = 0; i < energy.size(); ++i)
    {
        const size_t end = std::min(i + StepsInWindow, energy.size());
        loudest = std::max(loudest, std::accumulate(energy.begin() + i, energy.begin() + end, 0.0));
    }
    return ToLoudness(loudest, StepsInWindow);
}

double LoudnessOnPhone(const Stereo& sound)
{
    Filter first{0.93663506829359, -0.93663506829359, 0, -0.93660220799206, 0};
    Filter second{1, -2, 1, -1.93252137389865, 0.93666792859511};
    Stereo heard = sound;
    for (size_t i = 0; i < sound.left.size(); ++i)
        heard.left[i] = static_cast<float>(second.Apply(first.Apply((sound.left[i] + sound.right[i]) / 2)));
    heard.right = heard.left;
    return LoudnessOf(heard);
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

Moment SoftestSecondOf(const Stereo& loop)
{
    const std::vector<double> energyOfSteps = EnergyOf(loop);
    const size_t steps = std::max<size_t>(energyOfSteps.size() - 1, 1); // The last step is not complete.
    double lowestEnergy = std::numeric_limits<double>::max();
    size_t startOfSoftest = 0;
    for (size_t start = 0; start < steps; ++start)
    {
        double energyOfSecond = 0;
        for (size_t step = start; step < start + StepsInSecond; ++step)
            energyOfSecond += energyOfSteps[step % steps]; // After its end, the loop continues at its beginning.
        if (energyOfSecond < lowestEnergy)
        {
            lowestEnergy = energyOfSecond;
            startOfSoftest = start;
        }
    }
    return {
        .start = static_cast<double>(startOfSoftest) / StepsInSecond,
        .loudness = ToLoudness(lowestEnergy, StepsInSecond),
    };
}

double SeamOf(const Stereo& loop)
{
    double largest = 1e-20;
    for (size_t i = 1; i < loop.left.size(); ++i)
        largest = std::max(largest, StepBetween(loop, i - 1, i));
    return 20 * std::log10(StepBetween(loop, loop.left.size() - 1, 0) / largest + 1e-20);
}

void CheckHeard(const Stereo& sound, bool isLoop)
{
    const double onPhone = LoudnessOnPhone(sound);
    if (onPhone < SoftestOnPhone)
        throw Base::FormatException(Base::Format(
            "Expected at least {0:F0} LUFS on a phone, not {1:F1}: nobody would hear it. Make it louder, or "
            "add something above 500 hertz.",
            SoftestOnPhone, onPhone));
    if (!isLoop)
        return; // Other sounds may be silent for a while.

    const Moment softest = SoftestSecondOf(sound);
    const double gap = LoudnessOf(sound) - softest.loudness;
    if (gap > DeepestGap)
        throw Base::FormatException(
            Base::Format("Expected a loop without a gap: the second that begins after {0:F1} is "
                         "{1:F0} decibels softer than the loudest part.",
                softest.start, gap));
}

}
