#include "Host.Qt/Sprites/Particles.h"
#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

namespace Host
{

TEST(Ornament, RestsSomeSecondsAfterTheLastTouch)
{
    Testing::TestStage test;
    auto& scene = test.Load<SceneObject>(R"(
        import Host.Qt
        SceneObject {
            id: scene
            Ornament { asset: Timeline { PropertyTrack { target: scene; property: "x"; keys: [[0, 0, 1], [99, 99, 1]] } } }
            Ornament { speed: 2.4; asset: Timeline { PropertyTrack { target: scene; property: "rotation"; keys: [0, 0, 0.7, 90, 1.7, 0] } } }
            Particles { rate: 5; lifetime: 1; playsWhenEnabled: true; isOrnament: true }
        })");
    const auto& swarm = *scene.Find<Particles>();
    const auto passSeconds = [&](double seconds) { test.Step(static_cast<int>(seconds * 60)); };
    for (int touch = 0; touch < 3; ++touch)
    {
        const double before = scene.x();
        passSeconds(5.3 + touch); // The short loop is at another moment in each round of this test.
        EXPECT_GT(scene.x(), before + 3);
        EXPECT_GT(scene.rotation(), 1);
        EXPECT_GT(swarm.Count(), 0);

        passSeconds(Calm::SecondsOfLife + Calm::SecondsOfSlowing);
        const double atRest = scene.x();
        EXPECT_NEAR(scene.rotation(), 0, 0.1) << "The ornament stops only after a complete round.";
        EXPECT_EQ(swarm.Count(), 0);
        passSeconds(5);
        EXPECT_EQ(scene.x(), atRest);

        test.Press({100, 100});
        test.Release({100, 100});
    }
}

}
