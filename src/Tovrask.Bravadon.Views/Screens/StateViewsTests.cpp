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

// A white screen with a button at the top left. A popup, which is also white, can cover another part of the top.
struct PopupTest : ViewTest
{
    Host::ISceneObject& background = Create(AssetReference("views/Screens/PopupBackground"));
    ScreenStack::ScreenUiLayer layer{*background.Find<Host::ICanvas>()};
    ScreenStack::ScreenMachine machine{{.Delegates = {&layer}}};

    StateUiView& screen = test.Load<StateUiView>(R"(import Host.Qt
        import QtQuick
        import Tovrask.Bravadon.Views
        StateUiView {
            anchors.fill: parent
            Rectangle { anchors.fill: parent; color: "white" }
            PointerArea { objectName: "button"; width: 200; height: 200 }
        })");
    StateUiView& popup = test.Load<StateUiView>(R"(import QtQuick
        import Tovrask.Bravadon.Views
        StateUiView {
            hasOverlayBackground: true
            Rectangle { x: 400; width: 100; height: 100; color: "white" }
        })");
    Host::PointerArea& button = *screen.findChild<Host::PointerArea*>("button");
    static constexpr QPoint PointOfScreen{300, 50};
    static constexpr QPoint PointOfPopup{450, 50};

    void OpenScreen() { machine.PresentState(std::make_shared<TestState>(ScreenType::Opaque, screen)); }
    void OpenPopup() { machine.CurrentState()->PushState(std::make_shared<TestState>(ScreenType::Transparent, popup)); }
    void ClosePopup() { machine.CurrentState()->PopState(); }
};

TEST_F(PopupTest, PopupBlocksTheButtonsOfTheScreen)
{
    int taps = 0;
    button.OnClicked.Add([&] { ++taps; });
    OpenScreen();
    test.Tap(button);
    EXPECT_EQ(taps, 1);

    OpenPopup();
    test.Tap(button);
    EXPECT_EQ(taps, 1);

    ClosePopup();
    test.Tap(button);
    EXPECT_EQ(taps, 2);
}

TEST_F(PopupTest, PopupDimsTheScreenButNotItself)
{
    OpenScreen();
    EXPECT_EQ(test.stage.Picture().pixelColor(PointOfScreen), QColor(Qt::white));

    OpenPopup();
    const QImage picture = test.stage.Picture();
    EXPECT_LT(picture.pixelColor(PointOfScreen).lightness(), 100);
    EXPECT_EQ(picture.pixelColor(PointOfPopup), QColor(Qt::white));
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
