#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.Bravadon.Views/Controls/PoolableTimelineComponent.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Views
{

TEST(PoolableTimelineComponent, TellsItsOwnerWhenItHasPlayed)
{
    Host::Testing::TestStage test;
    auto& number = test.Load<PoolableTimelineComponent>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        PoolableTimelineComponent {
            playableDirector: rise
            Director { id: rise; asset: Timeline { duration: 0.5 } }
        })");
    int played = 0;
    const auto play = [&]
    {
        number.SetActive(true);
        number.OnRecycle();
        number.OnPlayed.Add([&] { ++played; });
        number.Play();
    };

    play();
    test.Step(31);
    EXPECT_EQ(played, 1);

    number.OnRelease();
    play();
    number.SetActive(false);
    test.Step(31);
    EXPECT_EQ(played, 1) << "The number was already returned to its owner.";
}

}
