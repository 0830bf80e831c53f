#include "Base/Errors.h"
#include "Tovrask.Plinthor/PerformanceTracker/FrameSampler.h"
#include "Tovrask.Plinthor/PerformanceTracker/MemoryUtils.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <vector>

namespace Tovrask::Plinthor::PerformanceTracker
{

TEST(FrameSampler, CalculatesStatistics)
{
    struct Case
    {
        const char* name;
        std::vector<float> frames; // all times in seconds
        float average, median, standardDeviation, hitchPercentage;
    };
    // A hitch is a frame that is more than 30 % longer than the average.
    const Case cases[] = {
        {"two hitches in five frames", {0.01f, 0.03f, 0.05f, 0.09f, 0.12f}, 0.06f, 0.05f, 0.04f, 40},
        {"a median between two frames", {0.09f, 0.11f}, 0.1f, 0.1f, 0.01f, 0},
        {"a frame exactly 30 % longer than the average", {0.014f, 0.026f}, 0.02f, 0.02f, 0.006f, 0},
        {"one frame", {0.02f}, 0.02f, 0.02f, 0, 0},
        {"no frames", {}, 0, -1, -1, -1},
    };
    FrameSampler sampler;
    for (const auto& [name, frames, average, median, standardDeviation, hitchPercentage] : cases)
    {
        sampler.Start(); // forgets the frames of the previous case
        for (const float frame : frames)
            sampler.RecordFrameTime(frame);
        sampler.Stop();
        EXPECT_NEAR(sampler.GetAverageFrameLength(), average, 0.00001f) << name;
        EXPECT_NEAR(sampler.GetMedian(), median, 0.00001f) << name;
        EXPECT_NEAR(sampler.GetFrameLengthError(), standardDeviation, 0.00001f) << name;
        EXPECT_EQ(sampler.GetHitchPercentage(30), hitchPercentage) << name;
    }
}

TEST(FrameSampler, AFrameExactlyAtTheLimitIsNoHitch)
{
    FrameSampler sampler;
    sampler.Start();
    sampler.RecordFrameTime(0.007f);
    sampler.RecordFrameTime(0.003f);
    for (int frame = 0; frame < 15; ++frame)
        sampler.RecordFrameTime(0.004f);
    EXPECT_EQ(sampler.GetHitchPercentage(70), 0) << "The average is 70 / 17 ms, so the limit is exactly 7 ms.";
}

// Lengths are rounded up to whole milliseconds. From 100 ms, they are also rounded down to a multiple of 10 ms.
TEST(FrameSampler, RoundsLongFramesMore)
{
    const std::tuple<const char*, float, float> cases[] = {
        // name, length in seconds, measured length
        {"rounded up", 0.0095f, 0.01f},
        {"the longest length below 100 ms", 0.099f, 0.099f},
        {"rounded up to 100 ms", 0.0995f, 0.1f},
        {"rounded down", 0.1234f, 0.12f},
        {"at most 9.9 seconds", 25, 9.9f},
        {"a negative length counts as 0", -1, 0},
    };
    for (const auto& [name, length, measuredLength] : cases)
    {
        FrameSampler sampler;
        sampler.Start();
        sampler.RecordFrameTime(length);
        EXPECT_NEAR(sampler.GetAverageFrameLength(), measuredLength, 0.00001f) << name;
        EXPECT_NEAR(sampler.GetMedian(), measuredLength, 0.00001f) << name;
    }
}

TEST(FrameSampler, RejectsFramesAfterStop)
{
    FrameSampler sampler;
    sampler.Start();
    sampler.Stop();
    EXPECT_THROW(sampler.RecordFrameTime(0.01f), InvalidOperationException);
}

TEST(MemoryUtils, ReadsFieldsAtTheStartOfALine)
{
    const std::string_view status =
        "Name:\tVmRSS: 5\n" // a program with a strange name
        "VmRSS:\t  2048 kB\n"
        "VmSwap:\tmuch\n";
    EXPECT_EQ(MemoryUtils::ParseProcFieldEntry(status, "VmRSS:"), 2048);
    EXPECT_EQ(MemoryUtils::ParseProcFieldEntry(status, "VmSwap:"), -1) << "The value is not a number.";
    EXPECT_EQ(MemoryUtils::ParseProcFieldEntry(status, "VmSize:"), -1) << "This field is missing.";
}

TEST(MemoryUtils, ReadsEntriesByTheirIndex)
{
    // In this text, each number is its own index. Entry 1 is the program's name, "(a) b) c)".
    const std::string_view stat = "0 (a) b) c) S 3 4 5 6 7 8 9 10 11 12";
    for (const int index : {0, 3, 11})
        EXPECT_EQ(MemoryUtils::ParseStatEntry(stat, index), index);

    EXPECT_EQ(MemoryUtils::ParseStatEntry(stat, 1), -1) << "The name is not a number.";
    EXPECT_EQ(MemoryUtils::ParseStatEntry(stat, 13), -1) << "This entry is missing.";
}

TEST(MemoryUtils, MeasuresTheMemoryOfThisProcess)
{
    constexpr int64_t megabyte = 1 << 20;
    const ProcessMemoryInfo before = MemoryUtils::GetProcessMemoryInfo(/*includeSwapIn=*/false);
    EXPECT_GT(before.VirtualMemorySize, before.RealMemorySize);
    EXPECT_GT(before.RealMemorySize, megabyte);

    const std::vector<char> used(64 * megabyte, 'x');
    const ProcessMemoryInfo after = MemoryUtils::GetProcessMemoryInfo(/*includeSwapIn=*/false);
    // Half of `used` is enough, because other memory may have been released.
    EXPECT_GT(after.RealMemorySize, before.RealMemorySize + 32 * megabyte);
}

TEST(MemoryUtils, MeasuresSwappedMemoryOnlyOnRequest)
{
    EXPECT_GE(MemoryUtils::GetProcessMemoryInfo(/*includeSwapIn=*/true).SwapInSize, 0);
    EXPECT_EQ(MemoryUtils::GetProcessMemoryInfo(/*includeSwapIn=*/false).SwapInSize, -1);
}

TEST(MemoryUtils, MeasuresTheFreeMemoryOfTheSystem)
{
    const int64_t allMemory = sysconf(_SC_PHYS_PAGES) * sysconf(_SC_PAGESIZE);
    const int64_t freeMemory = MemoryUtils::GetFreeResidentSystemMemory();
    EXPECT_LT(freeMemory, allMemory);
    EXPECT_GT(freeMemory, allMemory / 1024) << "The result is in bytes, not in kilobytes.";
}

}
