#include "Host.Qt/Sprites/Particles.h"
#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::TestStage;

TEST(SpriteLayer, WritesNumbersInTheirColor)
{
    TestStage test;
    auto& layer = test.Load<SpriteLayer>("import Host.Qt\n SpriteLayer { x: 360; y: 640; glyphs: '0123456789' }");
    QImage picture;
    for (const char* text : {"1", "8888"}) // The second text must appear at the same place.
    {
        layer.BeginSprites();
        layer.AddText(text, {0, 0}, 200, "#f50000");
        layer.EndSprites();
        test.Step();
        picture = test.stage.Picture();
    }
    int red = 0;
    for (int y = 540; y < 740; ++y)
    {
        for (int x = 0; x < picture.width(); ++x)
            red += picture.pixelColor(x, y) == QColor(255, 0, 0); // Without OpenGL, colors are rounded.
    }
    EXPECT_GT(red, 1000);
    EXPECT_THROW(layer.AddText("-5", {0, 0}, 200, "red"), Base::ArgumentOutOfRangeException);
}

TEST(Particles, FlyForTheirLifetimeAndAreSteppedByTheGame)
{
    TestStage test;
    auto& particles = test.Load<Particles>(
        "import Host.Qt\n Particles { burst: 12; rate: 60; duration: 0.5; lifetime: 1; variation: 0; limit: 20 }");
    particles.Play();
    test.Step(1);
    EXPECT_EQ(particles.Count(), 13);
    test.Step(28);
    EXPECT_EQ(particles.Count(), 20) << "The limit is 20 particles.";
    EXPECT_TRUE(particles.IsPlaying());

    const TimeScaleOverride pause = test.frames.Scale().Override(0);
    test.Step(600);
    EXPECT_EQ(particles.Count(), 20);

    particles.Simulate(2);
    EXPECT_EQ(particles.Count(), 0);
    EXPECT_FALSE(particles.IsPlaying());

    particles.Simulate(0.1, true);
    EXPECT_GT(particles.Count(), 12) << "The effect was restarted.";
    particles.SetActive(false);
    EXPECT_EQ(particles.Count(), 0) << "An effect in the pool has no particles left.";
}

TEST(Particles, LeaveATrailBehindWhatCarriesThem)
{
    TestStage test;
    auto& arrow = test.Load<SceneObject>(R"(
        import Host.Qt
        SceneObject { x: 100; Particles { staysBehind: true; rate: 60; speed: 0; lifetime: 5; variation: 0 } })");
    auto& particles = *arrow.Find<Particles>();
    particles.Play();
    for (int i = 0; i < 10; ++i)
    {
        arrow.setX(arrow.x() + 20);
        test.Step();
    }
    const std::vector<Sprite>& sprites = particles.Sprites();
    ASSERT_EQ(sprites.size(), 10u);
    EXPECT_NEAR(sprites.front().center.x(), -180, 0.01);
    EXPECT_NEAR(sprites.back().center.x(), 0, 0.01);
}
