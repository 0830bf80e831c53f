#include "Host.Qt/Images/Effect.h"
#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::PackBundle;
using Host::Testing::TestStage;

namespace
{

// Left half in the main colour, right half white.
const char* const Drawing = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
    <rect width="20" height="40" fill="@main"/><rect x="20" width="20" height="40" fill="#fff"/></svg>)";

// White with a red edge at the left.
const char* const Edge = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
    <rect width="40" height="40" fill="#fff"/><rect width="10" height="40" fill="#f00"/></svg>)";

struct ImageTest : testing::Test
{
    // Shows a picture of 100 x 100 with these properties. Without them, its left half is red and its right half is
    // white.
    ImageComponent& Show(std::string properties)
    {
        for (const std::string usual :
            {"source: 'art/Half.svg'", "colors: ({main: 'red'})", "width: 100", "height: 100"})
        {
            if (properties.find(usual.substr(0, usual.find(' '))) == std::string::npos)
                properties += "\n" + usual;
        }
        return test.Load<ImageComponent>(("import Host.Qt\n ImageComponent { " + properties + " }").c_str());
    }

    // Returns the colours in the middle of the picture, from left to right: r for red, b for blue, w for white, and a
    // point for any other colour, such as the background.
    std::string Look()
    {
        const QImage picture = test.stage.Picture();
        std::string seen;
        for (int x = 5; x < 100; x += 10)
        {
            const QColor color = picture.pixelColor(x, 50);
            seen += color == Qt::red ? 'r' : color == Qt::blue ? 'b' : color == Qt::white ? 'w' : '.';
        }
        return seen;
    }

    QTemporaryDir folder;
    TestStage test;
    std::unique_ptr<IBundle> bundle =
        test.bundles.Open(PackBundle(folder, {{"art/Half.svg", Drawing}, {"art/Edge.svg", Edge}}));
};

}

// The picture is 10 columns wide. Its left half is red and its right half is white. Look returns the colour of each
// column: r for red, w for white, b for blue, and a point if only the background is visible.
TEST_F(ImageTest, DrawsPicturesWithTheirProperties)
{
    const std::pair<const char*, const char*> cases[] = {
        {"", "rrrrrwwwww"},
        {"isMirrored: true", "wwwwwrrrrr"},
        {"tint: 'blue'; colors: ({main: 'black'})", ".....bbbbb"}, // A tint colours white, but not black.
        {"height: 80; keepsShape: true", ".rrrrwwww."},
        {"fillAmount: 0.7", "rrrrrww..."},
        {"fillAmount: 0.7; fillFrom: ImageComponent.Right", "...rrwwwww"},
        {"fillAmount: 0.7; isMirrored: true", "wwwwwrr..."},
        {"fillAmount: 0", ".........."},
        {"border: 10", "rrrrrwwwww"}, // The picture is drawn in nine slices, which together look the same.
        {"border: 10; fillAmount: 0.6", "rrrwww...."},
        {"active: false", ".........."},
        {"opacity: 0", ".........."},
        {"source: ''", ".........."},
    };
    for (const auto& [properties, expected] : cases)
    {
        ImageComponent& view = Show(properties);
        EXPECT_EQ(Look(), expected) << properties;
        view.Destroy();
    }
}

TEST_F(ImageTest, APictureFollowsItsProperties)
{
    ImageComponent& view = Show("active: false");
    EXPECT_EQ(Look(), "..........");
    view.SetActive(true);
    EXPECT_EQ(Look(), "rrrrrwwwww");
    view.SetFillAmount(0.7);
    EXPECT_EQ(Look(), "rrrrrww...") << "This is how health bars move.";
    view.SetColors(ArtColors{{"main", "blue"}});
    EXPECT_EQ(Look(), "bbbbbww...");
    view.setWidth(80);
    EXPECT_EQ(Look(), "bbbbww....");
    view.SetSource("");
    EXPECT_EQ(Look(), "..........");
}

TEST_F(ImageTest, ABorderKeepsItsSizeInALargerWindow)
{
    test.Resize({1440, 2560}); // Each unit of the stage now covers two pixels.
    test.Load<ImageComponent>(R"(import Host.Qt
        ImageComponent { width: 200; height: 100; border: 15; source: "art/Edge.svg" })");
    const QImage picture = test.stage.Picture();
    const int redPixels = 20; // The drawing's red edge has 10 units, although the picture is stretched.
    EXPECT_EQ(picture.pixelColor(redPixels - 3, 100), QColor("red"));
    EXPECT_EQ(picture.pixelColor(redPixels + 3, 100), QColor("white"));
}

// A picture with a border is drawn in nine slices.
TEST_F(ImageTest, SlicesThatMeetWithinAPixelLeaveNoGap)
{
    test.Resize({540, 960}); // Each unit of the stage now covers 3/4 of a pixel, so slices end within a pixel.
    test.Load<ImageComponent>(R"(import Host.Qt
        ImageComponent { x: 3; y: 3; width: 500; height: 500; border: 15; source: "art/Edge.svg" })");
    const QImage picture = test.stage.Picture();
    // The picture is red and white, and both colours have the full amount of red. The background is darker.
    for (int i = 4; i < 376; i++) // the diagonal of the picture, without its ends
        EXPECT_EQ(picture.pixelColor(i, i).red(), 255) << "There is a gap at pixel " << i;
}

TEST_F(ImageTest, ATintCanBeAGradient)
{
    const QPoint top(50, 1), bottom(50, 98), left(1, 50), right(98, 50);
    const std::tuple<std::string, QPoint, QPoint> cases[] = {
        {"Qt.Vertical", top, bottom},
        {"Qt.Horizontal", left, right},
    };
    for (const auto& [direction, start, end] : cases)
    {
        const std::string text = R"(import Host.Qt
            import QtQuick
            ImageComponent {
                width: 100; height: 100; source: "art/Half.svg"; colors: ({main: "white"})
                tint: "red"; tintEnd: "blue"; tintDirection: )" +
                                 direction + "}";
        auto& view = test.Load<ImageComponent>(text.c_str());
        const QImage picture = test.stage.Picture();
        EXPECT_GT(picture.pixelColor(start).red(), 240) << direction;
        EXPECT_LT(picture.pixelColor(start).blue(), 15) << direction;
        EXPECT_GT(picture.pixelColor(end).blue(), 240) << direction;
        EXPECT_LT(picture.pixelColor(end).red(), 15) << direction;
        view.Destroy();
    }
}

TEST_F(ImageTest, AnEffectColorsThePicturesInIt)
{
    auto& effect = test.Load<Effect>(R"(import Host.Qt
        import QtQuick
        Effect {
            look: "blue"
            Item { x: 200; ImageComponent { width: 100; height: 100; source: "art/Half.svg"; colors: ({main: "red"}) } }
        })");
    const auto color = [&] { return test.stage.Picture().pixelColor(210, 50); }; // in the red half of the picture
    EXPECT_EQ(color(), QColor("blue")) << "The look covers the red picture.";
    effect.SetFlash("white");
    EXPECT_EQ(color(), QColor("white")) << "A flash replaces the look.";
    effect.SetFlash(Qt::transparent);
    EXPECT_EQ(color(), QColor("blue")) << "After the flash, the look returns.";
    effect.SetLook(Qt::transparent);
    EXPECT_EQ(color(), QColor("red")) << "Without an effect, the picture has its own colour.";
    effect.SetFlash("#80ffffff");
    EXPECT_NEAR(color().green(), 128, 2) << "A half transparent white flash is mixed with the red of the picture.";
}
