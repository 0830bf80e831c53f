#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.ProfilerStats/NumberStringPool.h"
#include "Tovrask.ProfilerStats/ProfilerStat.h"

#include <gtest/gtest.h>

namespace Tovrask::ProfilerStats
{

namespace
{

TEST(ProfilerStats, ShortensNumbersFromAThousand)
{
    const std::pair<float, const char*> cases[] = {
        {0, "0"},
        {2.5f, "2.5"},
        {999.99f, "999.99"},
        {1000, "1.0K"},
        {1050, "1.0K"}, // Halves are rounded to the even digit.
        {1150, "1.2K"},
        {999'900, "999.9K"},
    };
    for (const auto& [number, expected] : cases)
        EXPECT_EQ(GetNumberText(number), expected);
}

TEST(ProfilerStats, RejectsNegativeAndTooLargeNumbers)
{
    for (const float number : {-1.0f, 1'000'001.0f})
        EXPECT_THROW(GetNumberText(number), ArgumentOutOfRangeException) << number;
    EXPECT_NO_THROW(GetNumberText(1'000'000)) << "This is the largest number.";
}

TEST(ProfilerStats, ALineShowsTheAverageOfSeveralFrames)
{
    // The line converts milliseconds into frames per second: 1000 / milliseconds.
    Host::Testing::TestStage test;
    auto& line = test.Load<ProfilerStat>(R"(import Host.Qt
        import Tovrask.ProfilerStats
        ProfilerStat { statName: "none"; averagePerFrameCount: 2; valueNominator: 1000; valueLabel: value
            TextComponent { id: value } })");
    auto& label = Need(line.Find<Host::TextComponent>());
    line.AddFrame(20);
    EXPECT_EQ(label.Text(), "");
    line.AddFrame(10);
    EXPECT_EQ(label.Text(), "75") << "the average of 50 and 100 frames per second";
}

}

}
