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

TEST_F(ButtonTest, ReportsWhatAFingerDoes)
{
    const QPoint middle = test.CenterOf(button);
    test.Press(middle);
    EXPECT_TRUE(button.IsPressing());
    test.Release(middle);
    EXPECT_EQ(TakeEvents(), "pressed released clicked ");

    test.Drag(middle, middle + QPoint(0, 300));
    EXPECT_EQ(TakeEvents(), "pressed released ") << "the end of a drag is no click";

    test.Press(middle);
    test.platform.events.SetFocus(true);
    test.platform.events.SetFocus(false);
    EXPECT_FALSE(button.IsPressing());
    test.Release(middle);
    EXPECT_EQ(TakeEvents(), "pressed clicked ") << "The app has lost the focus in the meantime.";
}

TEST_F(ButtonTest, HoweverFastSomebodyTapsThreeClicksASecondCount)
{
    int clicks = 0;
    int heard = 0;
    button.OnClicked.Add([&] { ++clicks; });
    button.OnTapped.Add([&] { ++heard; });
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
    EXPECT_EQ(countClicks(24, 0.125), 9);
    EXPECT_EQ(heard, 24) << "OnTapped reports every tap.";
    EXPECT_EQ(countClicks(8, 0.375), 8) << "At a slower pace, every tap counts.";
}

TEST_F(ButtonTest, SwitchedOffInMidMotionItComesBackAtRest)
{
    button.OnClicked.Add([this] { button.SetActive(false); });
    test.Press(test.CenterOf(button));
    test.Step(3);
    ASSERT_LT(button.scale(), 1);
    test.Release(test.CenterOf(button));
    button.SetActive(true);
    test.Step(30);
    EXPECT_EQ(button.scale(), 1);
}

TEST_F(ButtonTest, CanBeHeard)
{
    for (const bool isEnabled : {true, false})
    {
        button.SetEnabled(isEnabled);
        test.Press(test.CenterOf(button));
        std::vector<float> samples(2000);
        test.platform.audio.Mix(samples);
        EXPECT_GT(*std::ranges::max_element(samples), 0.01f) << isEnabled;
        test.Release(test.CenterOf(button));
        test.Step(30);
    }
}

TEST_F(ButtonTest, ADisabledOneOnlyShowsThatItWasTouched)
{
    button.SetEnabled(false);
    test.Press(test.CenterOf(button));
    test.Step(3);
    EXPECT_NE(button.rotation(), 0);
    EXPECT_FALSE(button.IsPressing());
    test.Release(test.CenterOf(button));
    EXPECT_EQ(TakeEvents(), "");

    button.SetEnabled(true);
    test.Press(test.CenterOf(button));
    button.SetEnabled(false);
    test.Release(test.CenterOf(button));
    EXPECT_EQ(TakeEvents(), "pressed released ") << "The press came before the button was disabled.";
}

TEST_F(ButtonTest, ACostlyOneIsFaintUntilAPressCountsAndShakesOnlyWhenItIsDisabled)
{
    button.SetCostly(true);
    test.Step(30);
    EXPECT_LT(button.opacity(), 0.8);
    test.Tap(button);
    test.Step(3);
    EXPECT_EQ(button.rotation(), 0);
    EXPECT_EQ(TakeEvents(), "");

    button.SetEnabled(false);
    test.Tap(button);
    test.Step(3);
    EXPECT_NE(button.rotation(), 0);

    button.SetEnabled(true);
    test.input.LockTouch(true);
    test.Step(40);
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

TEST_F(ButtonTest, TheThirdQuickTapOnACostlyOneBringsTheSecondUnlessItIsDisabledByThen)
{
    int money = 0;
    button.SetCostly(true);
    button.OnTapped.Add([&] { button.SetEnabled(--money > 0); });
    const auto countLeft = [&](int owned)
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
    EXPECT_EQ(countLeft(5), 2);
    EXPECT_EQ(countLeft(2), 0);
}

TEST_F(ButtonTest, SpringsBackEvenWhenTheClickDestroysItsScreen)
{
    test.Tap(button);
    test.Step(3);
    EXPECT_NE(button.scale(), 1);
    test.Step(30);
    EXPECT_EQ(button.scale(), 1);

    button.OnClicked.Add([this] { button.Destroy(); });
    test.Tap(button);
    test.Step();
}

// On a slow phone, one frame may take longer than both taps.
TEST_F(ViewTest, TwoTapsInOneFrameAreADoubleTap)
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

TEST_F(ViewTest, AFingerThatSlipsOnAButtonTapsNoPageBelowIt)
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

TEST_F(ButtonTest, KeepsItsColorWhileItIsNotRendered)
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
