#include "Tovrask.Bravadon.Logic/Social/Networking/RetryingFetch.h"

#include "Base/Testing.h"

namespace Tovrask::Bravadon::Logic
{

class RetryingFetchTest : public SteppedTest
{
protected:
    void Fail() { attempts.back().SetResult(false); }
    void Succeed() { attempts.back().SetResult(true); }

    std::vector<TaskSource<bool>> attempts;
    bool succeedsAtOnce = false;
    RetryingFetch fetch{[this]
        {
            attempts.emplace_back();
            if (succeedsAtOnce)
                Succeed();
            return attempts.back().GetTask();
        }};
};

TEST_F(RetryingFetchTest, PausesDoubleAfterEachFailure)
{
    fetch.Start();
    for (const double pause : {0.2, 0.4, 0.8, 1.6})
    {
        const size_t before = attempts.size();
        Fail();
        Advance(pause - 0.05);
        ASSERT_EQ(attempts.size(), before) << "The pause lasts " << pause << " seconds.";
        Advance(0.1);
        ASSERT_EQ(attempts.size(), before + 1) << "The pause has lasted " << pause << " seconds.";
    }
}

TEST_F(RetryingFetchTest, RepeatEndsThePause)
{
    fetch.Start();
    Fail();
    Advance(0.25); // The first pause lasts 0.2 seconds.
    Fail();
    Step();
    ASSERT_EQ(attempts.size(), 2u) << "The second pause lasts 0.4 seconds.";
    fetch.Repeat();
    ASSERT_EQ(attempts.size(), 3u) << "The second pause ends at once.";

    Fail();
    Advance(0.25);
    EXPECT_EQ(attempts.size(), 4u) << "The next pause lasts 0.2 seconds again.";
}

TEST_F(RetryingFetchTest, AttemptsDoNotOverlap)
{
    fetch.Start();
    fetch.Start();
    fetch.Repeat();
    EXPECT_EQ(attempts.size(), 1u) << "Only one attempt runs at a time.";

    Succeed();
    Advance(0.1);
    EXPECT_EQ(attempts.size(), 2u) << "The data has changed during the first attempt, so another attempt follows.";
}

TEST_F(RetryingFetchTest, TasksWaitForAnAttemptOrASuccess)
{
    const Task<> success = fetch.RepeatUntilDone(); // starts the first attempt
    Fail();
    Step();

    const Task<> oneAttempt = fetch.RepeatOnce(); // starts the second attempt
    EXPECT_FALSE(oneAttempt.IsComplete());
    Fail();
    Step();
    EXPECT_TRUE(oneAttempt.IsComplete());
    EXPECT_FALSE(success.IsComplete());

    Advance(0.25); // After a pause of 0.2 seconds, the third attempt starts.
    Succeed();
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
    EXPECT_TRUE(last.IsComplete()) << "The last change causes an attempt after three seconds at the latest.";
}

TEST_F(RetryingFetchTest, AfterAQuietTimeEachChangeCausesAnAttempt)
{
    constexpr size_t attemptsInARow = 10; // After these attempts, only one attempt is allowed in three seconds.
    constexpr size_t tooManyChanges = 2 * attemptsInARow;
    succeedsAtOnce = true;
    for (size_t change = 1; change <= tooManyChanges; ++change)
        fetch.RepeatInTurn();
    ASSERT_EQ(attempts.size(), attemptsInARow) << "The next attempt has to wait.";
    Advance(3 * tooManyChanges); // a quiet time of three seconds for each change
    attempts.clear();

    for (size_t change = 1; change <= attemptsInARow; ++change)
    {
        fetch.RepeatInTurn();
        EXPECT_EQ(attempts.size(), change) << "The attempt starts at once.";
        Step();
    }
}

}
