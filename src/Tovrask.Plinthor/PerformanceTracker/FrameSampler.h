#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

namespace Tovrask::Plinthor::PerformanceTracker
{

// Counts frames by their length, the longer the coarser. Results are in seconds.
class FrameSampler
{
public:
    void Start();
    void Stop() { isRunning = false; } // The results stay.
    void RecordFrameTime(float deltaTime);

    bool IsRunning() const { return isRunning; }
    int32_t SampleCount() const { return sampleCount; }

    float GetAverageFrameLength() const; // 0 without frames; the others then answer -1
    float GetMedian() const;
    float GetFrameLengthError() const;                             // the standard deviation
    float GetHitchPercentage(float hitchDeviationInPercent) const; // how many last so much longer than the average

private:
    static size_t FindBucket(float seconds);
    static int32_t Milliseconds(size_t bucket);
    int32_t FindLength(int32_t sampleIndex) const;
    double Mean(double (*of)(double)) const;

    std::array<int32_t, 300> buckets{}; // A hundred each of 1, 10 and 100 milliseconds.
    int32_t sampleCount = 0;
    bool isRunning = false;
};

}
