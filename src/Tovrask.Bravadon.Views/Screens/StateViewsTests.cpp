#include "Tovrask.Bravadon.Views/Screens/StateViews.h"

#include "Host.Qt/Input/PointerArea.h"
#include "Tovrask.Bravadon.Views/Controls/GradientMapComponent.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.ScreenStack/ScreenLayers.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.ScreenStack/StateBase.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

using ScreenStack::ScreenType;

struct TestState : ScreenStack::StateBase<StateUiView, StateWorldView>
{
    TestState(ScreenType type, StateUiView& view) : StateBase("test", type) { uiView = &view; }

    Task<> LoadAsync() override { co_return; }
    void Unload() override {}
    void InstantiateViews() override {}
    void DestroyViews() override { uiView->Destroy(); }
};

using StateViewsTest = ViewTest;

TEST_F(StateViewsTest, PopupDimsTheScreenAndBlocksItsButtons)
{
    auto& background = Create(AssetReference("views/Screens/PopupBackground"));
    ScreenStack::ScreenUiLayer layer(*background.Find<Host::ICanvas>());
    ScreenStack::ScreenMachine machine({.Delegates = {&layer}});

    auto& screen = test.Load<StateUiView>(R"(import Host.Qt
        import QtQuick
        import Tovrask.Bravadon.Views
        StateUiView {
            anchors.fill: parent
            Rectangle { anchors.fill: parent; color: "white" }
            PointerArea { objectName: "button"; width: 200; height: 200 }
        })");
    auto& popup = test.Load<StateUiView>(R"(import QtQuick
        import Tovrask.Bravadon.Views
        StateUiView {
            hasOverlayBackground: true
            Rectangle { x: 400; width: 100; height: 100; color: "white" }
        })");
    auto& button = *screen.findChild<Host::PointerArea*>("button");
    int taps = 0;
    button.OnClicked.Add([&] { ++taps; });

    machine.PresentState(std::make_shared<TestState>(ScreenType::Opaque, screen));
    test.Tap(button);
    EXPECT_EQ(taps, 1);

    machine.CurrentState()->PushState(std::make_shared<TestState>(ScreenType::Transparent, popup));
    test.Tap(button);
    EXPECT_EQ(taps, 1) << "The popup blocks the button.";
    const QImage picture = test.stage.Picture();
    EXPECT_LT(picture.pixelColor(300, 50).lightness(), 100) << "This point of the white screen is dimmed.";
    EXPECT_EQ(picture.pixelColor(450, 50), QColor(Qt::white)) << "This point belongs to the popup.";

    machine.CurrentState()->PopState();
    test.Tap(button);
    EXPECT_EQ(taps, 2);
}

TEST_F(StateViewsTest, GradientIndexSelectsTheColorsOfAPicture)
{
    auto& image = test.Load<GradientMapComponent>(R"(import Tovrask.Bravadon.Views
        GradientMapComponent {
            gradientIndex: 1
            gradientMap: [{main: "red"}, {main: "blue"}]
        })");
    const auto mainColor = [&] { return image.property("colors").toMap()["main"].value<QColor>(); };
    EXPECT_EQ(mainColor(), QColor("blue"));
    image.SetGradientIndex(0);
    EXPECT_EQ(mainColor(), QColor("red"));
    EXPECT_THROW(image.SetGradientIndex(2), ArgumentOutOfRangeException);
}

}

}
