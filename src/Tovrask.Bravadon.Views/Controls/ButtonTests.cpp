#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/DoubleClickDetectorComponent.h"
#include "Tovrask.Bravadon.Views/Controls/SwipeGestureRecognizerComponent.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

struct ButtonTest : ViewTest
{
    ButtonTest()
    {
        button.OnPressed.Add([this] { events += "pressed "; });
        button.OnReleased.Add([this] { events += "released "; });
        button.OnClicked.Add([this] { events += "clicked "; });
    }

    std::string TakeEvents() { return std::exchange(events, {}); }

    ButtonComponent& button = Create<ButtonComponent>(AssetReference("views/Controls/Button"));
    std::string events;
};

TEST_F(ButtonTest, TapIsAClick)
{
    test.Press(test.CenterOf(button));
    EXPECT_TRUE(button.IsPressing());
    test.Release(test.CenterOf(button));
    EXPECT_EQ(TakeEvents(), "pressed released clicked ");
}

TEST_F(ButtonTest, DragIsNoClick)
{
    const QPoint middle = test.CenterOf(button);
    test.Drag(middle, middle + QPoint(0, 300));
    EXPECT_EQ(TakeEvents(), "pressed released ");
}

TEST_F(ButtonTest, PressEndsWhenTheAppLosesTheFocus)
{
    test.Press(test.CenterOf(button));
    test.platform.events.SetFocus(true);
    test.platform.events.SetFocus(false);
    EXPECT_FALSE(button.IsPressing());
    test.Release(test.CenterOf(button));
    EXPECT_EQ(TakeEvents(), "pressed clicked ") << "The press has already ended, so the button reports no release.";
}

TEST_F(ButtonTest, AtMostThreeClicksASecondCount)
{
    int clicks = 0;
    int reportedTaps = 0;
    button.OnClicked.Add([&] { ++clicks; });
    button.OnTapped.Add([&] { ++reportedTaps; });
    const auto countClicks = [&](int taps, double pause)
    {
        test.StepFor(1);
        clicks = 0;
        for (int tap = 0; tap < taps; ++tap)
        {
            test.Tap(button);
            test.StepFor(pause);
        }
        return clicks;
    };
    EXPECT_EQ(countClicks(/*taps=*/24, /*pause=*/0.125), 9) << "24 taps in three seconds";
    EXPECT_EQ(reportedTaps, 24) << "OnTapped reports every tap.";
    EXPECT_EQ(countClicks(/*taps=*/8, /*pause=*/0.375), 8) << "At a slower pace, every tap counts.";
}

TEST_F(ButtonTest, DeactivatedButtonReturnsInItsNormalSize)
{
    button.OnClicked.Add([this] { button.SetActive(false); });
    test.Press(test.CenterOf(button));
    test.Step(3);
    ASSERT_LT(button.scale(), 1) << "The press shrinks the button.";
    test.Release(test.CenterOf(button));
    button.SetActive(true);
    test.Step(30);
    EXPECT_EQ(button.scale(), 1);
}

TEST_F(ButtonTest, PressIsAudible)
{
    for (const bool isEnabled : {true, false})
    {
        button.SetEnabled(isEnabled);
        test.Press(test.CenterOf(button));
        std::vector<float> samples(2000);
        test.platform.audio.Mix(samples);
        EXPECT_GT(*std::ranges::max_element(samples), 0.01f) << (isEnabled ? "enabled" : "disabled");
        test.Release(test.CenterOf(button));
        test.Step(30);
    }
}

TEST_F(ButtonTest, DisabledButtonOnlyShakes)
{
    button.SetEnabled(false);
    test.Press(test.CenterOf(button));
    test.Step(3);
    EXPECT_NE(button.rotation(), 0);
    EXPECT_FALSE(button.IsPressing());
    test.Release(test.CenterOf(button));
    EXPECT_EQ(TakeEvents(), "");
}

TEST_F(ButtonTest, ButtonDisabledDuringAPressIsNotClicked)
{
    test.Press(test.CenterOf(button));
    button.SetEnabled(false);
    test.Release(test.CenterOf(button));
    EXPECT_EQ(TakeEvents(), "pressed released ");
}

// A tap on a costly button takes something from the player. So taps count only if the player has seen the button for
// 0.8 seconds. Until then, the button is faint.
TEST_F(ButtonTest, CostlyButtonIgnoresEarlyTaps)
{
    button.SetCostly(true);
    test.Step(30);
    EXPECT_LT(button.opacity(), 0.8);
    test.Tap(button);
    test.Step(3);
    EXPECT_EQ(button.rotation(), 0) << "Only a disabled button shakes.";
    EXPECT_EQ(TakeEvents(), "");

    button.SetEnabled(false);
    test.Tap(button);
    test.Step(3);
    EXPECT_NE(button.rotation(), 0);

    button.SetEnabled(true);
    test.Step(40);
    EXPECT_EQ(button.opacity(), 1);
    test.Tap(button);
    EXPECT_EQ(TakeEvents(), "pressed released clicked ");
}

TEST_F(ButtonTest, CostlyButtonWaitsAfterATouchLock)
{
    button.SetCostly(true);
    test.input.LockTouch(true);
    test.Step(60);
    EXPECT_LT(button.opacity(), 0.8) << "The button stays faint while touch is locked.";

    test.input.LockTouch(false);
    test.Step(10);
    test.Tap(button);
    EXPECT_EQ(TakeEvents(), "") << "The tap came too soon after touch was unlocked.";

    test.Step(40);
    EXPECT_EQ(button.opacity(), 1);
    test.Tap(button);
    EXPECT_EQ(TakeEvents(), "pressed released clicked ");
}

// The second of two quick taps on a costly button may be an accident. It counts only if a third tap follows.
TEST_F(ButtonTest, ThirdQuickTapAlsoConfirmsTheSecond)
{
    int money = 0;
    button.SetCostly(true);
    button.OnTapped.Add([&] { button.SetEnabled(--money > 0); });
    const auto moneyAfterThreeTaps = [&](int owned)
    {
        money = owned;
        button.SetEnabled(true);
        test.Step(60);
        for (int tap = 0; tap < 3; ++tap)
        {
            test.Tap(button);
            test.Step(10);
        }
        return money;
    };
    EXPECT_EQ(moneyAfterThreeTaps(5), 2) << "Each tap costs 1.";
    EXPECT_EQ(moneyAfterThreeTaps(2), 0) << "Without money, the button is disabled, so the third tap costs nothing.";
}

TEST_F(ButtonTest, SpringsBackAfterATap)
{
    test.Tap(button);
    test.Step(3);
    EXPECT_NE(button.scale(), 1);
    test.Step(30);
    EXPECT_EQ(button.scale(), 1);
}

TEST_F(ButtonTest, ClickMayDestroyTheButton)
{
    button.OnClicked.Add([this] { button.Destroy(); });
    test.Tap(button);
    test.Step();
}

using DoubleClickDetectorTest = ViewTest;

// On a slow phone, one frame may take longer than both taps.
TEST_F(DoubleClickDetectorTest, TwoTapsInOneFrameAreADoubleTap)
{
    auto& detector =
        test.Load<DoubleClickDetectorComponent>("import Tovrask.Bravadon.Views\n DoubleClickDetectorComponent {}");
    std::string clicks;
    detector.OnSingleClick.Add([&] { clicks += "single "; });
    detector.OnDoubleClick.Add([&] { clicks += "double "; });
    detector.HandleClick();
    detector.HandleClick();
    test.Step(30);
    detector.HandleClick();
    test.Step(30);
    EXPECT_EQ(clicks, "double single ");
}

using SwipeGestureRecognizerTest = ViewTest;

TEST_F(SwipeGestureRecognizerTest, SlippedTapOnAButtonDoesNotReachThePage)
{
    auto& page = test.Load<SwipeGestureRecognizerComponent>(R"(
        import Tovrask.Bravadon.Views
        SwipeGestureRecognizerComponent { width: 720; height: 1280; ButtonComponent { width: 100; height: 100 } })");
    int taps = 0;
    page.FireClickedEvent.Add([&] { ++taps; });
    test.Drag({40, 50}, {70, 50});
    EXPECT_EQ(taps, 0);
    test.Drag({340, 50}, {370, 50});
    EXPECT_EQ(taps, 1) << "This tap was beside the button.";
}

TEST_F(ButtonTest, InvisibleButtonWorksAndKeepsItsColor)
{
    button.SetBackgroundColor("red");
    button.SetButtonRendered(false);
    EXPECT_EQ(button.BackgroundColor().alpha(), 0);
    test.Tap(button);
    EXPECT_EQ(TakeEvents(), "pressed released clicked ");
    button.SetButtonRendered(true);
    EXPECT_EQ(button.BackgroundColor(), QColor("red"));
}

}

}
