#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.Bravadon.Views/Controls/PoolableTimelineComponent.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Views
{

TEST(PoolableTimelineComponent, ReportsItsEndUnlessItIsReturnedBefore)
{
    Host::Testing::TestStage test;
    auto& effect = test.Load<PoolableTimelineComponent>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        PoolableTimelineComponent {
            playableDirector: rise
            Director { id: rise; asset: Timeline { duration: 0.5 } }
        })");
    int played = 0;
    const auto takeFromPoolAndPlay = [&]
    {
        effect.SetActive(true);
        effect.OnRecycle();
        effect.OnPlayed.Add([&] { ++played; });
        effect.Play();
    };

    takeFromPoolAndPlay();
    test.Step(31);
    EXPECT_EQ(played, 1);

    effect.OnRelease();
    takeFromPoolAndPlay();
    effect.SetActive(false); // The pool deactivates an effect that is returned.
    test.Step(31);
    EXPECT_EQ(played, 1);
}

}
