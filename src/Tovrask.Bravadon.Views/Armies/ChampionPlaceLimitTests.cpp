#include "Tovrask.Bravadon.Views/Armies/ChampionPlaceLimitUiView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

using ChampionPlaceLimitTest = ViewTest;

TEST_F(ChampionPlaceLimitTest, ANewLimitAppearsAfterItsAnimation)
{
    auto& view = Create<ChampionPlaceLimitUiView>(AssetReference("views/Armies/ChampionPlaceLimit"));
    const auto& counter = Need(view.property("unitCounterText").value<Host::TextComponent*>());
    view.PlayChampionLimitIncreased(/*placed=*/5, /*newLimit=*/6);
    EXPECT_EQ(counter.Text(), "5/5");
    test.PassSeconds(5);
    EXPECT_EQ(counter.Text(), "5/6");
}

}
