#include "Tovrask.Bravadon.Views/Onboarding/SpeechDialogStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/SpotlightComponent.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

struct FollowingTest : ViewTest
{
    // A part of the screen that always lies 500 points above the lower edge.
    const Host::SceneObject& part =
        *test.Load<Host::SceneObject>(R"(
        import QtQuick
        import Host.Qt
        SceneObject {
            anchors.fill: parent
            SceneObject { y: parent.height - 500; width: parent.width; height: 100 }
        })")
             .Children()
             .front()
             ->Find<Host::SceneObject>();
    const std::vector<QSize> windows = {{720, 1280}, {720, 1680}, {960, 1280}};

    static QPointF CenterInWindow(const QQuickItem& item) { return item.mapToScene(item.boundingRect().center()); }
};

TEST_F(FollowingTest, SpotlightStaysOnItsTarget)
{
    auto& light = Create<SpotlightComponent>(AssetReference("views/Onboarding/Spotlight"));
    light.PlayIn(&part, /*size=*/{300, 300}, /*layer=*/1);
    for (const QSize window : windows)
    {
        test.Resize(window);
        test.Step(2);
        const auto* spot = light.property("holeTransform").value<QQuickItem*>();
        EXPECT_EQ(CenterInWindow(*spot), CenterInWindow(part));
    }
}

TEST_F(FollowingTest, SpotlightDarkensEverythingExceptItsTarget)
{
    constexpr QPoint CornerOfScreen(10, 10);
    test.Load<Host::SceneObject>(R"(
        import QtQuick
        import Host.Qt
        SceneObject { anchors.fill: parent; Rectangle { anchors.fill: parent; color: "white" } })");
    auto& light = Create<SpotlightComponent>(AssetReference("views/Onboarding/Spotlight"));
    light.PlayIn(&part, /*size=*/{300, 300}, /*layer=*/1);
    test.PassSeconds(1); // The light appears within half a second.
    const QImage picture = test.stage.Picture();
    EXPECT_EQ(picture.pixelColor(CenterInWindow(part).toPoint()), QColor(Qt::white));
    EXPECT_LT(picture.pixelColor(CornerOfScreen).lightness(), 150) << "White has a lightness of 255.";
}

TEST_F(FollowingTest, SpeechBubbleStaysAboveTheExplainedPart)
{
    auto& dialog = Create<SpeechDialogStateUiView>(AssetReference("views/Onboarding/SpeechDialogState"));
    dialog.StandAbove(part);
    for (const QSize window : windows)
    {
        test.Resize(window);
        test.Step(2);
        const double topOfPart = part.mapToScene({0, 0}).y();
        EXPECT_EQ(topOfPart, window.height() - 500) << "The part always lies 500 points above the lower edge.";
        EXPECT_EQ(dialog.property("floor").toDouble(), topOfPart) << "The bubble stands on the part.";
    }
}

}
