#include "Tools.Faults/Trip.h"

#include <gtest/gtest.h>

#include <regex>

namespace Faults
{

namespace
{

// Each test has one kind of fault, such as a lost answer.
class OneFaultTest : public testing::TestWithParam<Kind>
{
protected:
    // Returns a short way through the game, such as a round of a tournament, on which the fault can do harm.
    static const Way& FirstWayFor(const Kind& fault)
    {
        return *std::ranges::find_if(AllWays(), [&](const Way& way) { return fault.IsWorth(way); });
    }
};

// Plays the same short part of the game several times, each time with a single fault at another moment.
TEST_P(OneFaultTest, GameContinuesWithoutLoss)
{
    const Kind& fault = GetParam(); // for example, a killed game or a lost answer
    const Trips trips(fault, FirstWayFor(fault));
    const auto count = static_cast<int>(trips.AllMoments().size());
    ASSERT_GE(count, 2);

    // This test tries two moments, after a quarter and after three quarters of the way. scripts/one-fault tries more.
    for (const int moment : {1 + count / 4, 1 + count * 3 / 4})
        EXPECT_EQ(trips.Try(moment), std::vector<std::string>())
            << "The fault happened at this moment: " << trips.AllMoments()[moment - 1];
}

INSTANTIATE_TEST_SUITE_P(With, OneFaultTest, testing::ValuesIn(AllKinds()),
    [](const auto& kind) { return std::regex_replace(kind.param.name, std::regex("-"), "_"); });

}

}
