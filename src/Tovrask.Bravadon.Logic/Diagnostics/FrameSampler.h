#pragma once

#include "Base/Errors.h"

#include <numeric>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// The average duration of the latest frames. It shows how fast the device is.
class FrameSampler
{
public:
    explicit FrameSampler(size_t maxSamplesCount) : maxSamplesCount(maxSamplesCount) {}

    bool IsRunning = false;

    void Start()
    {
        IsRunning = true;
        samples.clear();
        index = 0;
    }

    void Update(float frameSeconds)
    {
        if (!IsRunning)
            throw InvalidOperationException("Must be between Start/Stop pair");

        if (samples.size() < maxSamplesCount)
            samples.push_back(frameSeconds);
        else
            samples.at(index) = frameSeconds; // replaces the oldest sample
        index = (index + 1) % maxSamplesCount;
    }

    size_t SamplesCount() const { return samples.size(); }

    float GetAverageFrameLength() const // 0 without samples.
    {
        return samples.empty()
                   ? 0
                   : std::accumulate(samples.begin(), samples.end(), 0.0f) / static_cast<float>(samples.size());
    }

    float GetAverageFps() const // -1 without samples.
    {
        const float seconds = GetAverageFrameLength();
        return seconds > 0 ? 1 / seconds : -1;
    }

private:
    const size_t maxSamplesCount;
    std::vector<float> samples;
    size_t index = 0; // where the next sample goes
};

}
