#include "Tovrask.Bravadon.Logic/Social/Networking/RetryingFetch.h"

#include "Base/Testing.h"

namespace Tovrask::Bravadon::Logic
{

class RetryingFetchTest : public SteppedTest
{
protected:
    void EndAttempt(bool isSuccess) { attempts.back().SetResult(isSuccess); }

    std::vector<TaskSource<bool>> attempts;
    bool succeedsAtOnce = false;
    RetryingFetch fetch{[this]
        {
            attempts.emplace_back();
            if (succeedsAtOnce)
                EndAttempt(true);
            return attempts.back().GetTask();
        }};
};

TEST_F(RetryingFetchTest, PausesDoubleAfterEachFailure)
{
    fetch.Start();
    for (const double pause : {0.2, 0.4, 0.8, 1.6})
    {
        const size_t before = attempts.size();
        EndAttempt(false);
        Advance(pause - 0.05);
        ASSERT_EQ(attempts.size(), before) << pause;
        Advance(0.1);
        ASSERT_EQ(attempts.size(), before + 1) << pause;
    }
}

TEST_F(RetryingFetchTest, RepeatEndsThePause)
{
    fetch.Start();
    EndAttempt(false);
    Advance(0.25);
    EndAttempt(false);
    Step();
    fetch.Repeat();
    ASSERT_EQ(attempts.size(), 3u) << "The second pause of 0.4 seconds ends at once.";

    EndAttempt(false);
    Advance(0.25);
    EXPECT_EQ(attempts.size(), 4u) << "The next pause lasts 0.2 seconds again.";
}

TEST_F(RetryingFetchTest, AttemptsDoNotOverlap)
{
    fetch.Start();
    fetch.Start();
    fetch.Repeat();
    EXPECT_EQ(attempts.size(), 1u) << "Only one attempt runs at a time.";

    EndAttempt(true);
    Advance(0.1);
    EXPECT_EQ(attempts.size(), 2u) << "The data has changed during the first attempt, so another attempt follows.";
}

TEST_F(RetryingFetchTest, TasksWaitForAnAttemptOrASuccess)
{
    const Task<> success = fetch.RepeatUntilDone();
    EndAttempt(false);
    Step();
    const Task<> oneAttempt = fetch.RepeatOnce();
    EndAttempt(false);
    Advance(0.25);
    EXPECT_TRUE(oneAttempt.IsComplete());
    EXPECT_FALSE(success.IsComplete());

    EndAttempt(true);
    Step();
    EXPECT_TRUE(success.IsComplete());
}

TEST_F(RetryingFetchTest, FrequentChangesCauseFewAttempts)
{
    succeedsAtOnce = true;
    for (int change = 0; change < 300; ++change)
    {
        fetch.RepeatInTurn();
        Advance(0.1);
    }
    EXPECT_LE(attempts.size(), 20u) << "In 30 seconds, ten attempts at once and one every three seconds are allowed.";
    const Task<> last = fetch.RepeatInTurnUntilDone();
    Advance(3.1);
    EXPECT_TRUE(last.IsComplete());

    Advance(30);
    attempts.clear();
    for (int change = 0; change < 4; ++change)
    {
        fetch.RepeatInTurn();
        Step();
        Step();
    }
    EXPECT_EQ(attempts.size(), 4u) << "After a quiet time, each change causes an attempt at once.";
}

}
