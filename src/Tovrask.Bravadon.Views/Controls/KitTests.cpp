#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.Bravadon.Views/Cameras/AspectRatioComponents.h"
#include "Tovrask.Bravadon.Views/Texts/TextStyleComponent.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Views
{

TEST(TextStyle, CopiesColorAndAlignmentButNotTheSize)
{
    Host::Testing::TestStage test;
    auto& view = test.Load<Host::SceneObject>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        SceneObject {
            TextComponent { color: "red"; font.pixelSize: 60; alignment: Qt.AlignRight; TextBaseStyleComponent { id: red } }
            TextComponent { objectName: "small"; font.pixelSize: 20; TextStyleComponent { baseStyleObject: red } }
        })");
    const auto& small = *view.findChild<Host::TextComponent*>("small");
    EXPECT_EQ(small.Color(), Qt::red);
    EXPECT_EQ(small.Alignment(), Qt::AlignRight);
    EXPECT_EQ(small.property("font").value<QFont>().pixelSize(), 20);
}

TEST(TextStyle, TextCanKeepItsOwnColor)
{
    Host::Testing::TestStage test;
    auto& view = test.Load<Host::SceneObject>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        SceneObject {
            TextComponent { color: "red"; alignment: Qt.AlignRight; TextBaseStyleComponent { id: red } }
            TextComponent { objectName: "white"; TextStyleComponent { baseStyleObject: red; useFontColor: false } }
        })");
    const auto& white = *view.findChild<Host::TextComponent*>("white");
    EXPECT_EQ(white.Color(), Qt::white);
    EXPECT_EQ(white.Alignment(), Qt::AlignRight) << "The alignment still comes from the style.";
}

TEST(TextStyle, TextCanGetAnotherStyle)
{
    Host::Testing::TestStage test;
    auto& view = test.Load<Host::SceneObject>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        SceneObject {
            TextComponent { color: "red"; TextBaseStyleComponent { id: red } }
            TextComponent { color: "blue"; TextBaseStyleComponent { objectName: "blue" } }
            TextComponent { objectName: "text"; TextStyleComponent { baseStyleObject: red } }
        })");
    auto& text = *view.findChild<Host::TextComponent*>("text");
    EXPECT_EQ(text.Color(), Qt::red);
    text.Find<TextStyleComponent>()->SetBaseStyleObject(view.findChild<TextBaseStyleComponent*>("blue"));
    EXPECT_EQ(text.Color(), Qt::blue);
}

// The screen of these tests has the aspect ratio 9 : 16.
TEST(AspectRatio, ScalesByTheShapeOfTheScreen)
{
    Host::Testing::TestStage test;
    auto& view = test.Load<Host::SceneObject>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        SceneObject { AspectRatioScaleComponent { aspectRatioReference: Qt.size(18, 16); scaleRatio: 0.5 } })");
    EXPECT_NEAR(view.Find<AspectRatioScaleComponent>()->scale(), 0.75, 1e-5)
        << "The screen is half as wide as the reference, and this difference counts by half.";
}

TEST(AspectRatio, ScalesByTheShapeOfTheSafeArea)
{
    Host::Testing::TestStage test;
    auto& view = test.Load<Host::SceneObject>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        SceneObject { DynamicAspectRatioFitterComponent { aspectRatioCurve: [0.5625, 1, 0.75, 0.8] } })");
    auto& fitter = *view.Find<DynamicAspectRatioFitterComponent>();
    EXPECT_NEAR(fitter.scale(), 1, 1e-5) << "9 : 16 is 0.5625.";

    test.stage.SetCutouts({0, 320, 0, 0});
    fitter.setWidth(100); // A new size updates the scale.
    EXPECT_NEAR(fitter.scale(), 0.8, 1e-5) << "The safe area has 720 x 960 points. This is 0.75.";
}

}
