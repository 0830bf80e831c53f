#include "Tovrask.Bravadon.Views/Onboarding/SpeechDialogStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/SpotlightComponent.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

struct FollowingTest : ViewTest
{
    // In every window, this part has the same distance from the lower edge.
    const Host::SceneObject& part = *test.Load<Host::SceneObject>(R"(
        import QtQuick
        import Host.Qt
        SceneObject {
            anchors.fill: parent
            SceneObject { y: parent.height - 500; width: parent.width; height: 100 }
        })")
                                         .Children()
                                         .front()
                                         ->Find<Host::SceneObject>();
};

TEST_F(FollowingTest, TheLightStaysOnItsTargetAndTheBubbleAboveThePartItExplains)
{
    auto& light = Create<SpotlightComponent>(AssetReference("views/Onboarding/Spotlight"));
    auto& dialog = Create<SpeechDialogStateUiView>(AssetReference("views/Onboarding/SpeechDialogState"));
    light.PlayIn(&part, {300, 300}, 1);
    dialog.StandAbove(part);
    for (const QSize window : {QSize(720, 1280), QSize(720, 1680), QSize(960, 1280)})
    {
        test.Resize(window);
        test.Step(2);
        const auto* spot = light.property("holeTransform").value<QQuickItem*>();
        EXPECT_EQ(spot->mapToScene(spot->boundingRect().center()), QPointF(window.width() / 2, window.height() - 450));
        EXPECT_EQ(dialog.property("floor").toDouble(), window.height() - 500);
    }
}

}
