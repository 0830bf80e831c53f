#include "Tovrask.Plinthor/PerformanceTracker/FrameSampler.h"

#include "Base/Errors.h"

#include <cmath>

namespace Tovrask::Plinthor::PerformanceTracker
{

namespace
{

constexpr float NoFrames = -1; // the result if no frame was recorded

}

void FrameSampler::Start()
{
    buckets = {};
    sampleCount = 0;
    isRunning = true;
}

void FrameSampler::RecordFrameTime(float deltaTime)
{
    if (!isRunning)
        throw InvalidOperationException("Must be between Start/Stop pair");

    ++sampleCount;
    ++buckets[FindBucket(deltaTime)];
}

// There are 100 buckets for each width: 1 ms, 10 ms and 100 ms. Wider buckets are only used for frames that are too
// long for the narrower buckets.
size_t FrameSampler::FindBucket(float seconds)
{
    const auto milliseconds = static_cast<size_t>(std::max(ToInt32(std::ceil(seconds * 1000)), 0));
    if (milliseconds < BucketsPerWidth)
        return milliseconds;
    if (milliseconds < 10 * BucketsPerWidth)
        return BucketsPerWidth + milliseconds / 10;

    const size_t lastIndex = BucketsPerWidth - 1; // The last bucket also contains all longer frames.
    return 2 * BucketsPerWidth + std::min(milliseconds / 100, lastIndex);
}

int32_t FrameSampler::Milliseconds(size_t bucket)
{
    constexpr int32_t widths[] = {1, 10, 100};
    return static_cast<int32_t>(bucket % BucketsPerWidth) * widths[bucket / BucketsPerWidth];
}

double FrameSampler::Sum(double (*of)(double)) const
{
    double sum = 0;
    for (size_t i = 0; i < buckets.size(); ++i)
        sum += of(Milliseconds(i)) * buckets[i];
    return sum;
}

double FrameSampler::Mean(double (*of)(double)) const { return sampleCount == 0 ? 0 : Sum(of) / sampleCount; }

float FrameSampler::GetAverageFrameLength() const
{
    return static_cast<float>(Mean([](double length) { return length; }) / 1000);
}

float FrameSampler::GetMedian() const
{
    if (sampleCount == 0)
        return NoFrames;

    // If the number of frames is odd, both lengths belong to the frame in the middle.
    const int32_t lower = FindLength((sampleCount - 1) / 2);
    const int32_t upper = FindLength(sampleCount / 2);
    const float milliseconds = static_cast<float>(lower + upper) / 2;
    return milliseconds / 1000;
}

// Returns the length of the frame with this rank, in milliseconds. Rank 0 is the shortest frame.
int32_t FrameSampler::FindLength(int32_t rank) const
{
    size_t bucket = 0;
    int32_t framesSoFar = buckets[0];
    while (framesSoFar <= rank && bucket + 1 < buckets.size())
    {
        ++bucket;
        framesSoFar += buckets[bucket];
    }
    return Milliseconds(bucket);
}

// Returns the standard deviation of the frame lengths, in seconds.
float FrameSampler::GetFrameLengthError() const
{
    if (sampleCount == 0)
        return NoFrames;

    const double mean = Mean([](double length) { return length; });
    const double meanOfSquares = Mean([](double length) { return length * length; });
    const double variance = std::max(meanOfSquares - mean * mean, 0.0); // Rounding can make the difference negative.
    return static_cast<float>(std::sqrt(variance) / 1000);
}

float FrameSampler::GetHitchPercentage(float hitchDeviationInPercent) const
{
    if (sampleCount == 0)
        return NoFrames;

    // Both sides of the comparison are multiplied by 100 and by the number of frames. A division could round the limit
    // down. Then a frame that is exactly at the limit would count.
    const double limit = (100.0 + hitchDeviationInPercent) * Sum([](double length) { return length; });
    int32_t hitches = 0;
    for (size_t i = 0; i < buckets.size(); ++i)
    {
        if (Milliseconds(i) * 100.0 * sampleCount > limit)
            hitches += buckets[i];
    }
    return static_cast<float>(hitches) / static_cast<float>(sampleCount) * 100;
}

}
