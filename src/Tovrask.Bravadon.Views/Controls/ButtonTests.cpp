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
        button.OnPressed.Add([this] { AddEvent("pressed"); });
        button.OnReleased.Add([this] { AddEvent("released"); });
        button.OnClicked.Add([this] { AddEvent("clicked"); });
    }

    void AddEvent(const char* name) { events += events.empty() ? name : std::string(", ") + name; }
    std::string TakeEvents() { return std::exchange(events, {}); }

    void TapRepeatedly(int taps, double pauseSeconds)
    {
        for (; taps > 0; --taps)
        {
            test.Tap(button);
            test.StepFor(pauseSeconds);
        }
    }

    ButtonComponent& button = Create<ButtonComponent>(AssetReference("views/Controls/Button"));
    std::string events;
};

// Each tap on the button costs 1. If all money is spent, the button is disabled.
struct BuyButtonTest : ButtonTest
{
    int money = 0;

    BuyButtonTest()
    {
        button.SetCostly(true);
        button.OnTapped.Add([this] { button.SetEnabled(--money > 0); });
        test.PassSeconds(1); // After this time, taps count.
    }
};

TEST_F(ButtonTest, TapIsAClick)
{
    test.Press(test.CenterOf(button));
    EXPECT_TRUE(button.IsPressing());
    test.Release(test.CenterOf(button));
    EXPECT_EQ(TakeEvents(), "pressed, released, clicked");
}

TEST_F(ButtonTest, DragIsNoClick)
{
    const QPoint middle = test.CenterOf(button);
    test.Drag(middle, middle + QPoint(0, 300));
    EXPECT_EQ(TakeEvents(), "pressed, released");
}

TEST_F(ButtonTest, PressEndsWhenTheAppLosesTheFocus)
{
    test.platform.events.SetFocus(true);
    test.Press(test.CenterOf(button));
    EXPECT_TRUE(button.IsPressing());
    test.platform.events.SetFocus(false);
    EXPECT_FALSE(button.IsPressing());
    test.Release(test.CenterOf(button));
    EXPECT_EQ(TakeEvents(), "pressed, clicked")
        << "The press has already ended, so the button reports no release. The tap still counts.";
}

TEST_F(ButtonTest, AtMostThreeClicksASecondCount)
{
    int clicks = 0;
    int reportedTaps = 0;
    button.OnClicked.Add([&] { ++clicks; });
    button.OnTapped.Add([&] { ++reportedTaps; });

    TapRepeatedly(/*taps=*/24, /*pauseSeconds=*/0.125);
    EXPECT_EQ(clicks, 9) << "The taps took three seconds.";
    EXPECT_EQ(reportedTaps, 24) << "OnTapped reports every tap.";

    test.PassSeconds(1);
    clicks = 0;
    TapRepeatedly(/*taps=*/8, /*pauseSeconds=*/0.375);
    EXPECT_EQ(clicks, 8) << "At this slower pace, every tap counts.";
}

TEST_F(ButtonTest, DeactivatedButtonReturnsInItsNormalSize)
{
    button.OnClicked.Add([this] { button.SetActive(false); });
    test.Press(test.CenterOf(button));
    test.Step(3);
    ASSERT_LT(button.scale(), 1) << "The press shrinks the button.";
    test.Release(test.CenterOf(button)); // The click deactivates the button.
    button.SetActive(true);
    test.PassSeconds(0.5);
    EXPECT_EQ(button.scale(), 1);
}

TEST_F(ButtonTest, PressIsAudibleEvenIfTheButtonIsDisabled)
{
    constexpr float Audible = 0.01f;
    const auto loudestSampleOf = [this](double seconds)
    {
        std::vector<float> samples(2 * static_cast<size_t>(Host::AudioMixer::SampleRate * seconds)); // stereo
        test.platform.audio.Mix(samples);
        return *std::ranges::max_element(samples);
    };
    // A disabled button has its own sound, so that players notice that it is disabled.
    for (const bool isEnabled : {true, false})
    {
        SCOPED_TRACE(isEnabled ? "enabled" : "disabled");
        button.SetEnabled(isEnabled);
        EXPECT_LT(loudestSampleOf(0.02), Audible) << "before the press";
        test.Press(test.CenterOf(button));
        EXPECT_GT(loudestSampleOf(0.02), Audible);
        test.Release(test.CenterOf(button));
        test.PassSeconds(0.5);
        loudestSampleOf(2); // until the sound has ended
    }
}

TEST_F(ButtonTest, DisabledButtonShakesButIsNotPressed)
{
    button.SetEnabled(false);
    test.Press(test.CenterOf(button));
    test.Step(3);
    EXPECT_NE(button.rotation(), 0) << "The button shakes.";
    EXPECT_FALSE(button.IsPressing());
    test.Release(test.CenterOf(button));
    EXPECT_EQ(TakeEvents(), "");
}

TEST_F(ButtonTest, ButtonDisabledDuringAPressIsNotClicked)
{
    test.Press(test.CenterOf(button));
    button.SetEnabled(false);
    test.Release(test.CenterOf(button));
    EXPECT_EQ(TakeEvents(), "pressed, released");
}

// A tap on a costly button takes something from the player. So taps count only if the player has seen the button for
// 0.8 seconds. Until then, the button is faint.
TEST_F(ButtonTest, CostlyButtonIgnoresEarlyTaps)
{
    button.SetCostly(true);
    test.PassSeconds(0.5);
    EXPECT_LT(button.opacity(), 0.8);
    test.Tap(button);
    EXPECT_EQ(TakeEvents(), "");

    test.PassSeconds(0.7);
    EXPECT_EQ(button.opacity(), 1);
    test.Tap(button);
    EXPECT_EQ(TakeEvents(), "pressed, released, clicked");
}

TEST_F(ButtonTest, EarlyTapShakesOnlyADisabledButton)
{
    button.SetCostly(true); // For 0.8 seconds, taps do not count.
    test.Tap(button);
    test.Step(3);
    EXPECT_EQ(button.rotation(), 0);

    button.SetEnabled(false);
    test.Tap(button);
    test.Step(3);
    EXPECT_NE(button.rotation(), 0);
    EXPECT_EQ(TakeEvents(), "");
}

TEST_F(ButtonTest, CostlyButtonWaitsAfterATouchLock)
{
    button.SetCostly(true);
    test.input.LockTouch(true);
    test.PassSeconds(1);
    EXPECT_LT(button.opacity(), 0.8) << "The button stays faint while touch is locked.";

    test.input.LockTouch(false);
    test.PassSeconds(0.2);
    test.Tap(button);
    EXPECT_EQ(TakeEvents(), "") << "The tap came too soon after touch was unlocked.";

    test.PassSeconds(0.7);
    EXPECT_EQ(button.opacity(), 1);
    test.Tap(button);
    EXPECT_EQ(TakeEvents(), "pressed, released, clicked");
}

// The second of two quick taps on a costly button may be an accident. It counts only if a third tap follows.
TEST_F(BuyButtonTest, ThirdQuickTapAlsoConfirmsTheSecond)
{
    money = 5;
    TapRepeatedly(/*taps=*/2, /*pauseSeconds=*/0.15);
    EXPECT_EQ(money, 4) << "Each tap costs 1. The second tap does not count yet.";
    test.Tap(button);
    EXPECT_EQ(money, 2) << "Now all three taps count.";
}

TEST_F(BuyButtonTest, ThreeQuickTapsSpendNoMissingMoney)
{
    money = 2;
    TapRepeatedly(/*taps=*/3, /*pauseSeconds=*/0.15);
    EXPECT_EQ(money, 0) << "Each tap costs 1. Without money, the button is disabled, so one tap costs nothing.";
}

TEST_F(ButtonTest, SpringsBackAfterATap)
{
    test.Tap(button);
    test.Step(3);
    EXPECT_NE(button.scale(), 1);
    test.PassSeconds(0.5);
    EXPECT_EQ(button.scale(), 1);
}

TEST_F(ButtonTest, ClickMayDestroyTheButton)
{
    const QPointer<ButtonComponent> remaining = &button;
    button.OnClicked.Add([this] { button.Destroy(); });
    test.Tap(button);
    test.PassSeconds(0.5); // Nothing may use the destroyed button.
    EXPECT_FALSE(remaining);
}

using DoubleClickDetectorTest = ViewTest;

// On a slow phone, one frame may take longer than both taps.
TEST_F(DoubleClickDetectorTest, TwoTapsInOneFrameAreADoubleTap)
{
    auto& detector =
        test.Load<DoubleClickDetectorComponent>("import Tovrask.Bravadon.Views\n DoubleClickDetectorComponent {}");
    std::string clicks;
    detector.OnSingleClick.Add([&] { clicks += "single"; });
    detector.OnDoubleClick.Add([&] { clicks += "double"; });
    detector.HandleClick();
    detector.HandleClick();
    test.PassSeconds(0.5);
    EXPECT_EQ(clicks, "double");

    clicks.clear();
    detector.HandleClick();
    test.PassSeconds(0.5);
    EXPECT_EQ(clicks, "single");
}

using SwipeGestureRecognizerTest = ViewTest;

TEST_F(SwipeGestureRecognizerTest, SlippedTapOnAButtonDoesNotReachThePage)
{
    auto& page = test.Load<SwipeGestureRecognizerComponent>(R"(
        import Tovrask.Bravadon.Views
        SwipeGestureRecognizerComponent { width: 720; height: 1280; ButtonComponent { width: 100; height: 100 } })");
    int taps = 0;
    page.FireClickedEvent.Add([&] { ++taps; });
    // The finger slips by 30 points, which still counts as a tap.
    test.Drag({40, 50}, {70, 50});
    EXPECT_EQ(taps, 0) << "This tap was on the button.";
    test.Drag({340, 50}, {370, 50});
    EXPECT_EQ(taps, 1) << "This tap was beside the button.";
}

TEST_F(ButtonTest, InvisibleButtonWorksAndKeepsItsColor)
{
    button.SetBackgroundColor("red");
    button.SetButtonRendered(false);
    EXPECT_EQ(button.BackgroundColor().alpha(), 0);
    test.Tap(button);
    EXPECT_EQ(TakeEvents(), "pressed, released, clicked");
    button.SetButtonRendered(true);
    EXPECT_EQ(button.BackgroundColor(), QColor("red"));
}

}

}
