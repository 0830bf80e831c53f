#include "Tovrask.Bravadon.Logic/Diagnostics/FrameSampler.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(FrameSampler, ForgetsWhatTheLatestFramesHaveReplaced)
{
    FrameSampler sampler(4);
    EXPECT_THROW(sampler.Update(1), InvalidOperationException);
    sampler.Start();
    EXPECT_EQ(sampler.GetAverageFps(), -1);

    for (const float seconds : {1, 2, 3, 4, 5, 6})
        sampler.Update(seconds);
    EXPECT_EQ(sampler.SamplesCount(), 4u);
    EXPECT_EQ(sampler.GetAverageFrameLength(), 4.5f);
}

}
