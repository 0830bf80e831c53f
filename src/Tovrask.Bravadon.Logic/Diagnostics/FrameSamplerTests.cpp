#include "Tovrask.Bravadon.Logic/Diagnostics/FrameSampler.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(FrameSampler, AveragesOnlyTheLatestFrames)
{
    FrameSampler sampler(/*maxSamplesCount=*/2);
    sampler.Start();
    for (const float seconds : {100, 100, 100, 1, 3})
        sampler.Update(seconds);
    EXPECT_EQ(sampler.SamplesCount(), 2u);
    EXPECT_EQ(sampler.GetAverageFrameLength(), 2) << "the average of 1 and 3";
}

TEST(FrameSampler, HasNoFrameRateBeforeTheFirstFrame)
{
    FrameSampler sampler(/*maxSamplesCount=*/2);
    sampler.Start();
    EXPECT_EQ(sampler.GetAverageFps(), -1);
}

TEST(FrameSampler, TakesNoSamplesBeforeItsStart)
{
    FrameSampler sampler(/*maxSamplesCount=*/2);
    EXPECT_THROW(sampler.Update(/*frameSeconds=*/1), InvalidOperationException);
}

}
