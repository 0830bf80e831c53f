#include "Tools.Faults/Trip.h"

#include <gtest/gtest.h>

#include <regex>

namespace Faults
{

namespace
{

// Plays a short way through the game, such as a round of a tournament, with a single fault of this kind. The first trip
// has no fault. It only counts the moments at which the fault could happen.
class OneFaultTest : public testing::TestWithParam<Kind>
{
};

TEST_P(OneFaultTest, GameContinuesWithoutLoss)
{
    const Kind& kind = GetParam();
    const Way& way = *std::ranges::find_if(AllWays(), [&](const Way& way) { return kind.IsWorth(way); });
    const Trips trips(kind, way);
    const auto count = static_cast<int>(trips.AllMoments().size());
    ASSERT_GE(count, 2);
    // This test tries two moments, after a quarter and after three quarters of the way. scripts/one-fault tries more.
    for (const int moment : {1 + count / 4, 1 + count * 3 / 4})
        for (const std::string& finding : trips.Try(moment))
            ADD_FAILURE() << trips.AllMoments()[moment - 1] << ": " << finding;
}

INSTANTIATE_TEST_SUITE_P(With, OneFaultTest, testing::ValuesIn(AllKinds()),
    [](const auto& kind) { return std::regex_replace(kind.param.name, std::regex("-"), "_"); });

}

}
