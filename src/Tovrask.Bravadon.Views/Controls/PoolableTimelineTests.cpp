#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.Bravadon.Views/Controls/PoolableTimelineComponent.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Views
{

struct PoolableTimelineTest : testing::Test
{
    Host::Testing::TestStage test;
    PoolableTimelineComponent& halfSecondEffect = test.Load<PoolableTimelineComponent>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        PoolableTimelineComponent {
            playableDirector: rise
            Director { id: rise; asset: Timeline { duration: 0.5 } }
        })");
    int reportedEnds = 0;

    void TakeFromPoolAndPlay()
    {
        halfSecondEffect.SetActive(true);
        halfSecondEffect.OnRecycle();
        halfSecondEffect.OnPlayed.Add([this] { ++reportedEnds; });
        halfSecondEffect.Play();
    }

    void ReturnToPool()
    {
        halfSecondEffect.OnRelease();
        halfSecondEffect.SetActive(false);
    }
};

TEST_F(PoolableTimelineTest, EachUseReportsItsEndOnce)
{
    TakeFromPoolAndPlay();
    test.PassSeconds(0.6);
    EXPECT_EQ(reportedEnds, 1);

    ReturnToPool();
    TakeFromPoolAndPlay();
    test.PassSeconds(0.6);
    EXPECT_EQ(reportedEnds, 2);
}

TEST_F(PoolableTimelineTest, EffectThatIsDeactivatedEarlyReportsNoEnd)
{
    TakeFromPoolAndPlay();
    halfSecondEffect.SetActive(false);
    test.PassSeconds(0.6);
    EXPECT_EQ(reportedEnds, 0);
}

}
