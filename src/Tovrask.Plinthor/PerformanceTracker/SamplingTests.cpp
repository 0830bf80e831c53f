#include "Base/Errors.h"
#include "Tovrask.Plinthor/PerformanceTracker/FrameSampler.h"
#include "Tovrask.Plinthor/PerformanceTracker/MemoryUtils.h"

#include <gtest/gtest.h>

#include <vector>

namespace Tovrask::Plinthor::PerformanceTracker
{

TEST(FrameSampler, DescribesTheFramesOfAScreen)
{
    struct Case
    {
        const char* name;
        std::vector<float> frames;
        float average, median, error, hitches;
    };
    const Case cases[] = {
        {"none", {}, 0, -1, -1, -1},
        {"a few", {0.0095f, 0.0195f, 0.0195f}, 0.016667f, 0.020f, 0.004714f, 0},
        {"exactly at the limit of a hitch", {0.0195f, 0.0195f, 0.0195f, 0.0195f, 0.0255f}, 0.0212f, 0.020f, 0.0024f, 0},
        {"one hitch", {0.0095f, 0.0095f, 0.0095f, 0.0295f}, 0.015f, 0.010f, 0.00866f, 25},
        {"between two widths", {0.099f, 0.0995f}, 0.0995f, 0.0995f, 0.0005f, 0},
        {"long frames are rounded more", {0.1234f}, 0.12f, 0.12f, 0, 0},
        {"very long and impossible frames", {25, -1}, 4.95f, 4.95f, 4.95f, 50},
    };
    FrameSampler sampler;
    for (const auto& [name, frames, average, median, error, hitches] : cases)
    {
        sampler.Start();
        for (const float frame : frames)
            sampler.RecordFrameTime(frame);
        sampler.Stop();
        EXPECT_NEAR(sampler.GetAverageFrameLength(), average, 0.00001f) << name;
        EXPECT_NEAR(sampler.GetMedian(), median, 0.00001f) << name;
        EXPECT_NEAR(sampler.GetFrameLengthError(), error, 0.00001f) << name;
        EXPECT_EQ(sampler.GetHitchPercentage(30), hitches) << name;
    }
    EXPECT_THROW(sampler.RecordFrameTime(1), InvalidOperationException);
}

TEST(MemoryUtils, FindsTheRightFigures)
{
    const std::string_view status = "Name:\tVmRSS: 5\nVmRSS:\t  2048 kB\nVmSwap:\tmuch\n";
    EXPECT_EQ(MemoryUtils::ParseProcFieldEntry(status, "VmRSS:"), 2048);
    EXPECT_EQ(MemoryUtils::ParseProcFieldEntry(status, "VmSwap:"), -1);
    EXPECT_EQ(MemoryUtils::ParseProcFieldEntry(status, "VmSize:"), -1);

    const std::string_view stat = "7 (a) b) c) S 3 4 5 6 7 8 9 10 11 12";
    EXPECT_EQ(MemoryUtils::ParseStatEntry(stat, 0), 7);
    EXPECT_EQ(MemoryUtils::ParseStatEntry(stat, 1), -1);
    EXPECT_EQ(MemoryUtils::ParseStatEntry(stat, 3), 3);
    EXPECT_EQ(MemoryUtils::ParseStatEntry(stat, 11), 11);
    EXPECT_EQ(MemoryUtils::ParseStatEntry(stat, 13), -1);

    const ProcessMemoryInfo own = MemoryUtils::GetProcessMemoryInfo(true);
    EXPECT_GT(own.VirtualMemorySize, own.RealMemorySize);
    EXPECT_GT(own.RealMemorySize, 1 << 20);
    EXPECT_GE(own.SwapInSize, 0);
    EXPECT_EQ(MemoryUtils::GetProcessMemoryInfo(false).SwapInSize, -1);
    EXPECT_GT(MemoryUtils::GetFreeResidentSystemMemory(), 1 << 20);

    const std::vector<char> more(64 << 20, 'x');
    EXPECT_GT(MemoryUtils::GetProcessMemoryInfo(false).RealMemorySize, own.RealMemorySize + (32 << 20))
        << "The memory is measured again each time.";
}

}
