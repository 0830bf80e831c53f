#include "Tovrask.ScreenStack/ScreenLayers.h"

#include "Host/Testing/HostTest.h"
#include "Host/Testing/TestScene.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.ScreenStack/StateBase.h"

namespace Tovrask::ScreenStack
{

namespace
{

using Host::Testing::TestCanvas;
using Host::Testing::TestObject;

struct TestUiView : TestCanvas, IStateUiView
{
    bool dims = false;

    Host::ISceneObject& Transform() override { return *this; }
    Host::ICanvas& Canvas() override { return *this; }
    bool HasOverlayBackground() const override { return dims; }
};

struct TestWorldView : TestObject, IStateWorldView
{
    Host::ISceneObject& Transform() override { return *this; }
};

struct Screen : StateBase<TestUiView, TestWorldView>
{
    Screen(ScreenType type, TestUiView* ui, TestWorldView* world) : StateBase("screen", type)
    {
        uiView = ui;
        worldView = world;
    }

    Task<> LoadAsync() override { co_return; }
    void Unload() override {}
    void InstantiateViews() override {}
    void DestroyViews() override {}
};

struct ScreenLayersTest : Host::Testing::HostTest
{
    Host::Testing::TestScene scene;
    TestCanvas& background = scene.Add<TestCanvas>("background");
    TestObject& worldCamera = scene.Add<TestObject>("camera");
    ScreenUiLayer uiLayer{background};
    ScreenWorldLayer worldLayer{worldCamera};
    ScreenMachine machine{{.Delegates = {&uiLayer, &worldLayer}}};

    TestUiView& Push(ScreenType type, bool dims = false, TestWorldView* worldView = nullptr)
    {
        TestUiView& view = scene.Add<TestUiView>("view");
        view.dims = dims;
        const auto screen = std::make_shared<Screen>(type, &view, worldView);
        if (machine.CurrentState())
            machine.CurrentState()->PushState(screen);
        else
            machine.PresentState(screen);
        return view;
    }
};

constexpr ScreenType Opaque = ScreenType::Opaque;
constexpr ScreenType Transparent = ScreenType::Transparent;

TEST_F(ScreenLayersTest, AnOpaqueScreenHidesTheScreensBehindIt)
{
    TestUiView& home = Push(Opaque);
    TestUiView& shop = Push(Opaque);
    TestUiView& popup = Push(Transparent);
    EXPECT_FALSE(home.IsShown());
    EXPECT_TRUE(shop.IsShown());
    EXPECT_TRUE(popup.IsShown());

    machine.PopToRoot();
    EXPECT_TRUE(home.IsShown());
}

TEST_F(ScreenLayersTest, ScreensAreDrawnAboveEachOther)
{
    // The sorting order grows by ScreenUiLayer::ScreenOffset.
    EXPECT_EQ(Push(Opaque).SortingOrder(), 0);
    EXPECT_EQ(Push(Opaque).SortingOrder(), 40);
    EXPECT_EQ(Push(Transparent).SortingOrder(), 80);
}

TEST_F(ScreenLayersTest, TheBackgroundLiesBelowTheTopmostDimmingPopup)
{
    Push(Transparent, /*dims=*/true);
    EXPECT_FALSE(background.IsShown()) << "There is nothing behind the first screen.";

    Push(Transparent, /*dims=*/true);
    EXPECT_TRUE(background.IsShown());
    EXPECT_EQ(background.SortingOrder(), 20) << "between the first screen (0) and the popup (40)";

    Push(Transparent, /*dims=*/true);
    Push(Transparent, /*dims=*/false);
    EXPECT_TRUE(background.IsShown());
    EXPECT_EQ(background.SortingOrder(), 60) << "below the second popup (80)";

    Push(Opaque);
    EXPECT_FALSE(background.IsShown());
}

TEST_F(ScreenLayersTest, AnOpaqueScreenHidesTheWorldBehindIt)
{
    TestWorldView& battle = scene.Add<TestWorldView>("battle");
    Push(Opaque, /*dims=*/false, &battle);
    Push(Transparent);
    EXPECT_TRUE(battle.IsActive());
    EXPECT_TRUE(worldCamera.IsActive());

    Push(Opaque);
    EXPECT_FALSE(battle.IsActive());
    EXPECT_FALSE(worldCamera.IsActive());
}

}

}
