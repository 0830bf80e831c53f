#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildCrestUiView.h"

#include <QtQuick/QQuickWindow>
#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Views
{

namespace
{

// The left half is the background, and the right half is the figure.
constexpr const char* Pattern = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
    <rect width="20" height="40" fill="@main"/><rect x="20" width="20" height="40" fill="@light"/></svg>)";

// A round frame cuts off the corners.
constexpr const char* Mask = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
    <circle cx="20" cy="20" r="20"/></svg>)";

// Makes each component of the colour 0 or 255, because the colours of a crest fade into each other.
QColor Round(QColor color)
{
    const auto round = [](int component) { return component < 128 ? 0 : 255; };
    return {round(color.red()), round(color.green()), round(color.blue())};
}

TEST(GuildCrest, ACrestFillsItsFrameWithFourColors)
{
    const QTemporaryDir folder;
    Host::Testing::TestStage test;
    const auto bundle =
        test.bundles.Open(Host::Testing::PackBundle(folder, {{"art/Pattern.svg", Pattern}, {"art/Mask.svg", Mask}}));
    auto& crest = test.Load<GuildCrestFieldUiView>(
        "import Tovrask.Bravadon.Views\n GuildCrestFieldUiView { width: 100; height: 100 }");
    const auto color = &Host::Color::FromText;

    // The player sees a black crest, and then chooses a pattern with other colours.
    crest.Show({.Pattern = AssetReference("art/Pattern"), .PatternColors = std::vector(4, color("#000000"))});
    test.stage.Picture();
    crest.Show({
        .Pattern = AssetReference("art/Pattern"),
        .PatternColors = {color("#ff0000"), color("#0000ff"), color("#ffffff"), color("#00ff00")},
        .Mask = AssetReference("art/Mask"),
    });
    const QImage picture = test.stage.Picture();
    EXPECT_EQ(Round(picture.pixelColor(40, 10)), Qt::red) << "the top of the background";
    EXPECT_EQ(Round(picture.pixelColor(40, 90)), Qt::blue) << "the bottom of the background";
    EXPECT_EQ(Round(picture.pixelColor(60, 10)), Qt::white) << "the top of the figure";
    EXPECT_EQ(Round(picture.pixelColor(60, 90)), Qt::green) << "the bottom of the figure";
    EXPECT_EQ(picture.pixelColor(2, 2), test.stage.Window().color()) << "The frame is round, so it has no corners.";
}

}

}
