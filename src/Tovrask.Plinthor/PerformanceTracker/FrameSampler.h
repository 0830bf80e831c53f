#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

namespace Tovrask::Plinthor::PerformanceTracker
{

// Counts frames by their length. Longer frames are counted with less precision. All returned times are in seconds.
class FrameSampler
{
public:
    void Start();
    void Stop() { isRunning = false; } // The results are kept.
    void RecordFrameTime(float deltaTime);

    bool IsRunning() const { return isRunning; }
    int32_t SampleCount() const { return sampleCount; }

    float GetAverageFrameLength() const; // 0 without frames. In this case, the next three functions return -1.
    float GetMedian() const;
    float GetFrameLengthError() const; // the standard deviation
    // Returns the percentage of frames that exceed the average length by more than `hitchDeviationInPercent`.
    float GetHitchPercentage(float hitchDeviationInPercent) const;

private:
    static size_t FindBucket(float seconds);
    static int32_t Milliseconds(size_t bucket);
    int32_t FindLength(int32_t rank) const;
    double Sum(double (*of)(double)) const;
    double Mean(double (*of)(double)) const;

    static constexpr size_t BucketsPerWidth = 100;

    std::array<int32_t, 3 * BucketsPerWidth> buckets{}; // 100 buckets of 1 ms, then 100 of 10 ms, then 100 of 100 ms
    int32_t sampleCount = 0;
    bool isRunning = false;
};

}
