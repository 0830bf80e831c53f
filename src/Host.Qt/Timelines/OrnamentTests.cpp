#include "Host.Qt/Sprites/Particles.h"
#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

#include <cmath>

namespace Host
{

TEST(Ornament, RestsSomeSecondsAfterTheLastTouch)
{
    Testing::TestStage test;
    auto& scene = test.Load<SceneObject>(R"(
        import Host.Qt
        SceneObject {
            id: scene
            Ornament { // a long loop: In 99 seconds, x grows from 0 to 99.
                asset: Timeline { PropertyTrack { target: scene; property: "x"; keys: [[0, 0, 1], [99, 99, 1]] } }
            }
            Ornament { // a short loop: In 2.5 seconds, the scene turns by 90 degrees and back.
                speed: 2
                asset: Timeline { PropertyTrack { target: scene; property: "rotation"; keys: [0, 0, 2.5, 90, 5, 0] } }
            }
            Particles { rate: 5; lifetime: 1; playsWhenEnabled: true; isOrnament: true }
        })");
    const auto& swarm = *scene.Find<Particles>();
    const auto passSeconds = [&](int seconds) { test.Step(seconds * 60); };
    for (const char* start : {"when the scene appears", "after a touch", "after another touch"})
    {
        SCOPED_TRACE(start);

        // At first, everything moves.
        const double before = scene.x();
        passSeconds(4);
        EXPECT_GT(scene.x(), before + 2) << "The long loop has reached its full speed after two seconds.";
        EXPECT_GT(swarm.Count(), 0);
        const double angle = scene.rotation();
        test.Step(15); // a quarter of a second
        EXPECT_GT(std::abs(scene.rotation() - angle), 10) << "The short loop turns the scene.";

        // Later, everything rests.
        passSeconds(Calm::SecondsOfLife + Calm::SecondsOfSlowing);
        const double atRest = scene.x();
        EXPECT_NEAR(scene.rotation(), 0, 0.1) << "The short loop stops only at its end.";
        EXPECT_EQ(swarm.Count(), 0) << "No new particles have started.";
        passSeconds(5);
        EXPECT_EQ(scene.x(), atRest);

        test.Press({100, 100});
        test.Release({100, 100});
    }
}

}
