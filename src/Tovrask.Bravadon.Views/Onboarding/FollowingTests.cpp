#include "Tovrask.Bravadon.Views/Onboarding/SpeechDialogStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/SpotlightComponent.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

struct FollowingTest : ViewTest
{
    static constexpr double PartHeight = 100;
    static constexpr double PartTop = 500; // distance from the lower edge of any window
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
        const QPointF middleOfPart(window.width() / 2, window.height() - PartTop + PartHeight / 2);
        EXPECT_EQ(spot->mapToScene(spot->boundingRect().center()), middleOfPart);
    }
}

TEST_F(FollowingTest, SpeechBubbleStaysAboveTheExplainedPart)
{
    auto& dialog = Create<SpeechDialogStateUiView>(AssetReference("views/Onboarding/SpeechDialogState"));
    dialog.StandAbove(part);
    for (const QSize window : windows)
    {
        test.Resize(window);
        test.Step(2);
        EXPECT_EQ(dialog.property("floor").toDouble(), window.height() - PartTop);
    }
}

}
