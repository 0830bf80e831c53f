#include "Tovrask.Bravadon.Logic/Social/Networking/RetryingFetch.h"

#include "Base/Testing.h"

namespace Tovrask::Bravadon::Logic
{

using RetryingFetchTest = SteppedTest;

TEST_F(RetryingFetchTest, PausesDoubleUntilSomebodyAsksAnew)
{
    std::vector<TaskSource<bool>> attempts;
    RetryingFetch fetch([&] { return attempts.emplace_back().GetTask(); });
    const Task<> done = fetch.RepeatUntilDone();
    fetch.Start();
    for (const double pause : {0.2, 0.4, 0.8, 1.6})
    {
        const size_t before = attempts.size();
        attempts.back().SetResult(false);
        Advance(pause - 0.05);
        ASSERT_EQ(attempts.size(), before) << pause;
        Advance(0.1);
        ASSERT_EQ(attempts.size(), before + 1) << pause;
    }

    attempts.back().SetResult(false);
    Step();
    const Task<> tried = fetch.RepeatOnce();
    ASSERT_EQ(attempts.size(), 6u) << "the pause of 3.2 s ends at once";
    attempts.back().SetResult(false);
    Advance(0.25);
    EXPECT_TRUE(tried.IsComplete());
    EXPECT_FALSE(done.IsComplete());

    ASSERT_EQ(attempts.size(), 7u);
    fetch.Repeat();
    attempts.back().SetResult(true);
    Advance(0.1);
    EXPECT_TRUE(done.IsComplete());
    EXPECT_EQ(attempts.size(), 8u) << "This answer was requested before the change, so another request follows.";
}

TEST_F(RetryingFetchTest, WhoeverMakesNewsAllTheTimeCausesAttemptsOnlyNowAndThen)
{
    int attempts = 0;
    RetryingFetch fetch(
        [&]
        {
            ++attempts;
            const TaskSource<bool> answer;
            answer.SetResult(true);
            return answer.GetTask();
        });
    for (int news = 0; news < 300; ++news)
    {
        fetch.RepeatInTurn();
        Advance(0.1);
    }
    EXPECT_LE(attempts, 20);
    const Task<> last = fetch.RepeatInTurnUntilDone();
    Advance(3.1);
    EXPECT_TRUE(last.IsComplete());

    Advance(30);
    attempts = 0;
    for (int news = 0; news < 4; ++news)
    {
        fetch.RepeatInTurn();
        Step();
        Step();
    }
    EXPECT_EQ(attempts, 4) << "After a quiet time, each change causes a request at once.";
}

}
