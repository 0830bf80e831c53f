#include "Host.Qt/Sprites/Particles.h"
#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::TestStage;

// Replaces the layer's text by a red text in the middle of the window. Returns the number of red pixels.
static int WriteInRed(TestStage& test, SpriteLayer& layer, const char* text)
{
    constexpr int Height = 200;
    layer.BeginSprites();
    layer.AddText(text, {0, 0}, Height, "#f50000");
    layer.EndSprites();
    test.Step();
    const QImage picture = test.stage.Picture();

    const int middle = picture.height() / 2;
    int redPixels = 0;
    for (int y = middle - Height / 2; y < middle + Height / 2; ++y)
    {
        for (int x = 0; x < picture.width(); ++x)
            redPixels += picture.pixelColor(x, y) == QColor(255, 0, 0); // Without OpenGL, colors are rounded.
    }
    return redPixels;
}

TEST(SpriteLayer, WritesNumbersInTheirColor)
{
    TestStage test;
    auto& layer = test.Load<SpriteLayer>("import Host.Qt\n SpriteLayer { x: 360; y: 640; glyphs: '0123456789' }");
    const int pixelsOfOneDigit = WriteInRed(test, layer, "1");
    EXPECT_GT(pixelsOfOneDigit, 500) << "The stroke of the 1 is about 90 pixels high and 7 pixels wide.";
    EXPECT_GT(WriteInRed(test, layer, "8888"), 4 * pixelsOfOneDigit)
        << "All digits of the next number appear. Each 8 has more pixels than the 1.";
}

// The other tests draw without a graphics card. Here, Qt prepares everything as for a graphics card, but nothing is
// visible. So this test only notices crashes.
TEST(SpriteLayer, CanBeDrawnByAGraphicsCard)
{
    // Qt chooses its renderer only once. So EXPECT_EXIT must start a new process.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto draw = []
    {
        qputenv("QT_QUICK_BACKEND", "rhi");
        qputenv("QSG_RHI_BACKEND", "null");
        TestStage test;
        auto& layer = test.Load<SpriteLayer>("import Host.Qt\n SpriteLayer { glyphs: '0123456789' }");
        WriteInRed(test, layer, "1");
        WriteInRed(test, layer, "8888");
        _exit(0);
    };
    EXPECT_EXIT(draw(), testing::ExitedWithCode(0), "");
}

TEST(SpriteLayer, RefusesTextsWithoutGlyphs)
{
    TestStage test;
    auto& layer = test.Load<SpriteLayer>("import Host.Qt\n SpriteLayer { glyphs: '0123456789' }");
    EXPECT_THROW(layer.AddText("-5", {0, 0}, 200, "red"), Base::ArgumentOutOfRangeException)
        << "The layer has no glyph for the minus sign.";
}

TEST(Particles, FlyFallAndFade)
{
    const QTemporaryDir folder;
    TestStage test;
    const auto bundle = test.bundles.Open(Host::Testing::PackBundle(
        folder, {{"art/Square.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
            <rect width="40" height="40" fill="#f00"/></svg>)"}}));
    auto& particles = test.Load<Particles>(R"(import Host.Qt
        Particles {
            x: 100; y: 100; sources: ["art/Square.svg"]; size: 40; burst: 1; lifetime: 4; variation: 0
            direction: 0; spread: 0; speed: 100; gravity: 50; opacities: [0, 1, 1, 0]; playsWhenEnabled: true
        })");
    // In two seconds, the particle flies 200 units to the right and falls 100 units. Its opacity falls from 1 to 0
    // during its lifetime.
    const auto redAtTheEnd = [&] { return test.stage.Picture().pixelColor(100 + 200, 100 + 100).red(); };
    const int background = redAtTheEnd();
    particles.Simulate(2);
    EXPECT_NEAR(redAtTheEnd(), (255 + background) / 2, 5)
        << "After half of its lifetime, the red particle is half transparent.";
}

TEST(Particles, FlyForTheirLifetimeInGameTime)
{
    TestStage test;
    auto& particles = test.Load<Particles>(
        "import Host.Qt\n Particles { burst: 12; rate: 60; duration: 0.5; lifetime: 1; variation: 0 }");
    particles.Play();
    test.Step(1);
    EXPECT_EQ(particles.Count(), 12 + 1) << "The burst starts at once, then one particle in each frame.";

    const TimeScaleOverride pause = test.frames.Scale().Override(0);
    test.Step(600);
    EXPECT_EQ(particles.Count(), 12 + 1) << "The particles stay while the game is paused.";
    EXPECT_TRUE(particles.IsPlaying());

    particles.Simulate(0.9);
    EXPECT_NEAR(particles.Count(), 12 + 30, 1) << "After less than a second, all particles still fly.";
    particles.Simulate(0.7);
    EXPECT_EQ(particles.Count(), 0) << "The last particle started after half a second, and flew for one second.";
    EXPECT_FALSE(particles.IsPlaying()) << "New particles start only for half a second.";
}

TEST(Particles, NeverExceedTheirLimit)
{
    TestStage test;
    auto& particles = test.Load<Particles>(
        "import Host.Qt\n Particles { burst: 12; rate: 60; duration: 0.5; lifetime: 1; variation: 0; limit: 20 }");
    particles.Play();
    test.Step(29);
    EXPECT_EQ(particles.Count(), 20) << "Without the limit, there would be 12 + 29 particles.";
    EXPECT_TRUE(particles.IsPlaying()) << "The limit does not end the effect.";
}

TEST(Particles, CanBeRestartedAfterTheirEnd)
{
    TestStage test;
    auto& particles = test.Load<Particles>(
        "import Host.Qt\n Particles { burst: 12; rate: 60; duration: 0.5; lifetime: 1; variation: 0 }");
    particles.Play();
    particles.Simulate(2);
    ASSERT_EQ(particles.Count(), 0);
    particles.Simulate(0.1, /*restarts=*/true);
    EXPECT_NEAR(particles.Count(), 12 + 6, 1)
        << "The burst has 12 particles. Another 60 particles start in each second.";
}

TEST(Particles, FollowATimeline)
{
    TestStage test;
    auto& particles = test.Load<Particles>(
        "import Host.Qt\n Particles { burst: 12; rate: 60; duration: 0.5; lifetime: 1; variation: 0 }");
    particles.StartControl();
    particles.SetControlTime(0.1, /*passedSeconds=*/0.1);
    EXPECT_NEAR(particles.Count(), 12 + 6, 1);
    test.Step(10);
    EXPECT_NEAR(particles.Count(), 12 + 6, 1) << "The timeline is paused.";
    particles.SetControlTime(0.4, /*passedSeconds=*/0);
    EXPECT_NEAR(particles.Count(), 12 + 24, 1) << "The timeline has jumped.";
    particles.StopControl();
    EXPECT_EQ(particles.Count(), 0);
}

TEST(Particles, DisappearWhenTheirEffectIsDeactivated)
{
    TestStage test;
    auto& particles = test.Load<Particles>("import Host.Qt\n Particles { burst: 12; lifetime: 1 }");
    particles.Play();
    test.Step();
    EXPECT_EQ(particles.Count(), 12);
    particles.SetActive(false);
    EXPECT_EQ(particles.Count(), 0) << "An effect in the pool has no particles left.";
}

TEST(Particles, FormATrailBehindAMovingObject)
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
    ASSERT_EQ(sprites.size(), 10u) << "One particle starts in each frame.";
    EXPECT_NEAR(sprites.front().center.x(), -9 * 20, 0.01)
        << "The arrow has moved on nine times since the first start.";
    EXPECT_NEAR(sprites.back().center.x(), 0, 0.01);
}
