#include "Tools.Faults/Trip.h"

#include <gtest/gtest.h>

#include <regex>

namespace Faults
{

namespace
{

constexpr int MomentsOfKind = 2; // how many moments are tried for each kind of fault; scripts/one-fault tries many more

// Plays a short way through the game, with a single fault of this kind.
class OneFaultTest : public testing::TestWithParam<Kind>
{
};

TEST_P(OneFaultTest, GameContinuesWithoutLoss)
{
    const Kind& kind = GetParam();
    const Way& way = *std::ranges::find_if(AllWays(), [&](const Way& way) { return kind.IsWorth(way); });
    const Trips trips(kind, way);
    const auto count = static_cast<int>(trips.AllMoments().size());
    ASSERT_GE(count, MomentsOfKind);
    for (int number = 0; number < MomentsOfKind; ++number)
    {
        // The way is divided into equal parts. The fault happens in the middle of one part.
        const int moment = 1 + count * (2 * number + 1) / (2 * MomentsOfKind);
        for (const std::string& finding : trips.Try(moment))
            ADD_FAILURE() << trips.AllMoments()[moment - 1] << ": " << finding;
    }
}

INSTANTIATE_TEST_SUITE_P(With, OneFaultTest, testing::ValuesIn(AllKinds()),
    [](const auto& kind) { return std::regex_replace(kind.param.name, std::regex("-"), "_"); });

}

}
