#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace Host;
using Host::Testing::TestStage;

namespace
{

struct TapAfterPause
{
    double pause;             // seconds before the tap
    int beside = 0;           // distance from the button, in units
    bool isFrameLong = false; // All of the pause is one frame.
    bool isMoved = false;     // The window changes its size before the pause: a phone is unfolded.
};

struct PointerTest : testing::Test
{
    PointerArea& Load(const char* text)
    {
        auto& area = *test.Load<SceneObject>(text).Find<PointerArea>();
        subscriptions.push_back(area.OnPressed.Subscribe([this] { events += "press "; }));
        subscriptions.push_back(area.OnReleased.Subscribe([this] { events += "release "; }));
        subscriptions.push_back(
            area.OnClicked.Subscribe([this, &area] { events += area.Taps() == 1 ? "click " : "twice "; }));
        subscriptions.push_back(area.OnCanceled.Subscribe([this] { events += "cancel "; }));
        subscriptions.push_back(area.OnRefused.Subscribe([this] { events += "refuse "; }));
        return area;
    }

    std::string Take() { return std::exchange(events, {}); }

    bool IsTouchedInNextFrame()
    {
        test.Step();
        return test.input.IsTouched();
    }

    void SendMouse(QEvent::Type type, QPointF point)
    {
        const Qt::MouseButton button = type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton;
        QMouseEvent event(type, point, point, point, button,
            type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton, Qt::NoModifier);
        QCoreApplication::sendEvent(&test.stage.Window(), &event);
    }

    // Lets more than a second pass. Then a costly button is ready for taps.
    void LookAtTheButton() { test.Step(70); }

    // Shows a new costly button and returns the events of the taps.
    std::string TapCostlyButton(const std::vector<TapAfterPause>& taps);

    // Taps the costly button at `point` while other fingers touch the screen, too. Returns the events.
    std::string TapWithOtherFingers(QPoint point, const std::vector<QPoint>& others)
    {
        LookAtTheButton();
        test.Press(point, /*finger=*/0);
        for (int finger = 1; const QPoint other : others)
        {
            test.Step();
            test.Press(other, finger++);
        }
        test.Release(point, /*finger=*/0);
        for (int finger = 1; const QPoint other : others)
            test.Release(other, finger++);
        return Take();
    }

    TestStage test;
    std::string events;
    Base::Subscriptions subscriptions;
};

struct KeyTest : testing::Test
{
    void Send(QEvent::Type type, Qt::Key key, quint64 milliseconds = 0)
    {
        QKeyEvent event(type, key, Qt::NoModifier);
        event.setTimestamp(milliseconds);
        QCoreApplication::sendEvent(&test.stage.Window(), &event);
    }

    bool WasBackReleasedInNextFrame()
    {
        test.Step();
        return test.input.WasReleased(Key::Back);
    }

    TestStage test;
};

const char* const Button = "import Host.Qt\n PointerArea { x: 100; y: 100; width: 200; height: 100 }";
const char* const CostlyButton = "import Host.Qt\n PointerArea { isCostly: true; width: 200; height: 100 }";
const char* const ButtonInList = R"(
    import QtQuick
    import Host.Qt
    SceneObject {
        width: 720; height: 1000
        Flickable {
            anchors.fill: parent
            contentHeight: 3000
            PointerArea { y: 400; width: 720; height: 200 }
        }
    })";

std::string PointerTest::TapCostlyButton(const std::vector<TapAfterPause>& taps)
{
    PointerArea& button = Load(CostlyButton);
    for (const TapAfterPause& tap : taps)
    {
        if (tap.isMoved)
            test.Resize({960, 1280});
        if (tap.isFrameLong)
            test.StepFor(tap.pause);
        else
            test.Step(std::lround(tap.pause * 60));

        const QPoint point = TestStage::CenterOf(button) + QPoint(0, tap.beside);
        test.Press(point);
        test.Release(point);
    }
    const std::string result = Take();

    button.Destroy();
    test.Resize({720, 1280});
    test.Step();
    test.StepFor(2); // The next call begins without a tap shortly before.
    return result;
}

}

TEST_F(PointerTest, ReportsPressReleaseAndClick)
{
    PointerArea& button = Load(Button);
    const QPoint inside = TestStage::CenterOf(button);
    const QPoint outside = inside + QPoint(0, 300);

    test.Press(inside);
    EXPECT_TRUE(button.IsPressed());
    test.Release(inside);
    EXPECT_EQ(Take(), "press release click ");

    test.Drag(inside, inside + QPoint(20, 0));
    EXPECT_EQ(Take(), "press release click ") << "A finger may move a little during a tap.";
    test.Drag(inside, outside);
    EXPECT_EQ(Take(), "press release ") << "The release goes to the button that was pressed.";
    test.Drag(outside, inside);
    EXPECT_EQ(Take(), "") << "The finger was pressed outside the button.";
}

TEST_F(PointerTest, AnotherFingerMaySwitchOffAPressedButton)
{
    PointerArea& held = Load(Button);
    auto& other = test.Load<PointerArea>("import Host.Qt\n PointerArea { x: 100; y: 500; width: 200; height: 100 }");
    other.OnPressed.Add([&] { held.SetActive(false); });

    test.Press(TestStage::CenterOf(held), /*finger=*/0);
    test.Press(TestStage::CenterOf(other), /*finger=*/1);
    EXPECT_EQ(Take(), "press cancel ");

    test.Release(TestStage::CenterOf(other), /*finger=*/1);
    test.Release(TestStage::CenterOf(held), /*finger=*/0);
    EXPECT_EQ(Take(), "") << "The cancelled press gets no release.";
}

TEST_F(PointerTest, QuickTapsAreNotLost)
{
    PointerArea& button = Load(Button);
    std::string expected;
    for (int i = 0; i < 6; ++i)
    {
        test.Tap(button);
        expected += "press release click ";
    }
    EXPECT_EQ(Take(), expected);
}

TEST_F(PointerTest, AMouseCountsAsAFinger)
{
    const PointerArea& button = Load(Button);
    subscriptions.push_back(test.input.OnTouchBegan.Subscribe([this] { events += "began "; }));
    test.DoubleClick(button);
    EXPECT_EQ(Take(), "press release click press release click ");
    test.Step();
    EXPECT_EQ(Take(), "began began ") << "The touches are reported in the next frame.";
}

TEST_F(PointerTest, AListTakesOverADragButNotATap)
{
    PointerArea& button = Load(ButtonInList);
    const QPoint start = TestStage::CenterOf(button);
    test.Tap(button);
    EXPECT_EQ(Take(), "press release click ");

    test.Drag(start, start - QPoint(0, 200));
    EXPECT_EQ(Take(), "press cancel ");
    EXPECT_LT(TestStage::CenterOf(button).y(), start.y() - 100) << "The list has scrolled with the finger.";
}

TEST_F(PointerTest, LockedTouchCancelsAndIgnoresPresses)
{
    PointerArea& button = Load(Button);
    const QPoint inside = TestStage::CenterOf(button);
    test.Press(inside);
    test.input.LockTouch(true);
    EXPECT_EQ(Take(), "press cancel ");
    test.Release(inside);
    test.Tap(button);
    EXPECT_EQ(Take(), "") << "Touch is still locked.";

    test.Press(inside);
    test.input.LockTouch(false);
    test.Release(inside);
    EXPECT_EQ(Take(), "") << "The finger was pressed while touch was locked.";
    test.Tap(button);
    EXPECT_EQ(Take(), "press release click ");
}

TEST_F(PointerTest, SwitchingOffCancelsThePress)
{
    PointerArea& button = Load(Button);
    test.Press(TestStage::CenterOf(button));
    button.SetActive(false);
    EXPECT_EQ(Take(), "press cancel ");
    test.Release(TestStage::CenterOf(button));
    EXPECT_EQ(Take(), "") << "The cancelled press gets no release.";
}

TEST_F(PointerTest, InputReportsTheNewestFingerInTheNextFrame)
{
    test.Press({500, 900}, /*finger=*/0); // A thumb rests at the edge.
    test.Step();

    Vector2 newest;
    subscriptions.push_back(test.input.OnTouchBegan.Subscribe(
        [&](Vector2 point)
        {
            newest = point;
            events += "began ";
        }));
    subscriptions.push_back(test.input.OnTouchEnded.Subscribe([this] { events += "ended "; }));

    test.Press({200, 150}, /*finger=*/1);
    EXPECT_EQ(Take(), "") << "The next frame has not begun yet.";
    test.Step();
    EXPECT_EQ(Take(), "began ");
    constexpr float Tolerance = 3; // Simulated touches arrive about 2 points beside the given point.
    EXPECT_NEAR(newest.x, 200, Tolerance);
    EXPECT_NEAR(newest.y, 1280 - 150, Tolerance) << "Screen points are measured from the lower edge.";

    test.Release({200, 150}, /*finger=*/1);
    test.Step();
    EXPECT_EQ(Take(), "ended ");
}

TEST_F(PointerTest, InputReportsTouchesWhileTouchIsLocked)
{
    subscriptions.push_back(test.input.OnTouchBegan.Subscribe([this] { events += "began "; }));
    subscriptions.push_back(test.input.OnTouchEnded.Subscribe([this] { events += "ended "; }));
    test.input.LockTouch(true);
    test.Tap(Load(Button));
    test.Step();
    EXPECT_EQ(Take(), "began ended ") << "Only the button gets no events.";
}

TEST_F(PointerTest, AClickMayDestroyItsButton)
{
    PointerArea& button = Load(Button);
    const ScenePointer<PointerArea> pointer = &button;
    subscriptions.push_back(button.OnClicked.Subscribe([&] { button.Destroy(); }));
    test.Tap(button);
    EXPECT_EQ(Take(), "press release click ");
    EXPECT_FALSE(pointer) << "The button is destroyed.";
    test.Step(); // must not use the destroyed button
}

TEST_F(PointerTest, ARestingThumbDoesNotBlockAnotherFinger)
{
    PointerArea& button = Load(Button);
    PointerArea& other = Load("import Host.Qt\n PointerArea { x: 400; y: 900; width: 200; height: 100 }");
    test.Press(TestStage::CenterOf(other), 0);
    test.Press(TestStage::CenterOf(button), 1);
    test.Release(TestStage::CenterOf(button), 1);
    EXPECT_EQ(Take(), "press press release click ");
    EXPECT_TRUE(other.IsPressed());
    test.Release(TestStage::CenterOf(other), 0);
    EXPECT_EQ(Take(), "release click ");
}

TEST_F(PointerTest, AButtonIgnoresTheMouseWhileAFingerHoldsIt)
{
    PointerArea& button = Load(Button);
    const QPoint inside = TestStage::CenterOf(button);
    test.Press(inside);
    for (const QEvent::Type type : {QEvent::MouseButtonPress, QEvent::MouseMove, QEvent::MouseButtonRelease})
        SendMouse(type, inside + QPoint(10, 0));
    EXPECT_EQ(Take(), "press ");
    test.Release(inside);
    EXPECT_EQ(Take(), "release click ");
}

TEST_F(PointerTest, TheScreenIsTouchedWhileAnyFingerIsDown)
{
    test.Press({100, 100}, /*finger=*/0);
    test.Press({500, 900}, /*finger=*/1);
    test.Release({100, 100}, /*finger=*/0);
    EXPECT_TRUE(IsTouchedInNextFrame()) << "The second finger is still down.";
    test.TakeTouchAway(); // as the system does for a phone call
    EXPECT_FALSE(IsTouchedInNextFrame());
}

TEST_F(PointerTest, TheScreenIsTouchedWhileTheMouseIsPressed)
{
    SendMouse(QEvent::MouseButtonPress, {100, 100});
    EXPECT_TRUE(IsTouchedInNextFrame());
    SendMouse(QEvent::MouseButtonRelease, {100, 100});
    EXPECT_FALSE(IsTouchedInNextFrame());
}

TEST_F(PointerTest, ATouchWithinAFrameCountsForOneFrame)
{
    test.Press({100, 100});
    test.Release({100, 100});
    EXPECT_TRUE(IsTouchedInNextFrame());
    EXPECT_FALSE(IsTouchedInNextFrame());
}

// The button refuses three kinds of taps:
// - a tap before the button was visible for 0.8 seconds;
// - a quick tap after a tap beside the button;
// - a quick second tap, because it may be an accident. If a third tap follows soon, both count.
// A tap is quick if the pause before it is shorter than 0.4 seconds. Each tap in the table begins with this pause.
TEST_F(PointerTest, ACostlyButtonRefusesAccidentalTaps)
{
    const std::string taken = "press release click ";
    const std::string takenAsTwo = "press release twice "; // The refused tap before it also counts now.
    const std::string refused = "refuse ";
    const std::tuple<const char*, std::vector<TapAfterPause>, std::string> cases[] = {
        {"a tap after a look at the button", {{0.9}}, taken},
        {"a tap before a player can have seen the button", {{0.7}}, refused},
        {"a tap on a slow phone, before the first picture", {{.pause = 1.2, .isFrameLong = true}}, refused},
        {"two quick taps, the first beside it, and one more", {{.pause = 1, .beside = 500}, {0.3}, {0.3}},
            refused + taken},
        {"two calm taps on a slow phone", {{0.9}, {.pause = 0.45, .isFrameLong = true}}, taken + taken},
        {"a player who taps without looking", {{0.1}, {0.2}, {0.2}, {0.2}}, refused + refused + refused + refused},
        {"a player in a hurry", {{0.4}, {0.5}}, refused + taken},
        {"a button that has just moved below the finger", {{0.9}, {.pause = 0.7, .isMoved = true}}, taken + refused},
        {"a button that has moved, after another look at it", {{0.9}, {.pause = 0.9, .isMoved = true}}, taken + taken},
        {"two quick taps by mistake", {{0.9}, {0.2}, {0.6}, {0.2}}, taken + refused + taken + refused},
        {"many quick taps, all on purpose", {{0.9}, {0.2}, {0.2}, {0.2}, {0.2}},
            taken + refused + takenAsTwo + taken + taken},
        {"many taps on purpose, neither quick nor slow", {{0.9}, {0.45}, {0.35}, {0.45}, {0.35}},
            taken + taken + taken + taken + taken},
    };
    for (const auto& [name, taps, expected] : cases)
        EXPECT_EQ(TapCostlyButton(taps), expected) << name;
}

TEST_F(PointerTest, AFlatHandDoesNotClickACostlyButton)
{
    const QPoint button = TestStage::CenterOf(Load(CostlyButton));
    const QPoint nextFinger(60, 0);
    const QPoint beside = button + QPoint(0, 500);
    EXPECT_EQ(TapWithOtherFingers(button, {button - nextFinger, button + nextFinger}), "press cancel ");
    EXPECT_EQ(TapWithOtherFingers(button, {beside, beside + nextFinger}), "press cancel ");
    EXPECT_EQ(TapWithOtherFingers(button, {beside}), "press release click ")
        << "A second finger beside the button does not disturb the tap.";
}

TEST_F(PointerTest, ARestingThumbDoesNotDisturbATapOnACostlyButton)
{
    const QPoint button = TestStage::CenterOf(Load(CostlyButton));
    test.Press(button + QPoint(0, 500), /*finger=*/1);
    LookAtTheButton();
    test.Press(button);
    test.Step(5); // The tap takes a few frames.
    test.Release(button);
    EXPECT_EQ(Take(), "press release click ");
}

TEST_F(KeyTest, AReleaseIsReportedForOneFrame)
{
    for (const Qt::Key key : {Qt::Key_Back, Qt::Key_Escape})
    {
        SCOPED_TRACE(key == Qt::Key_Back ? "back" : "escape");
        test.ReleaseKey(key);
        EXPECT_TRUE(WasBackReleasedInNextFrame());
        EXPECT_FALSE(test.input.WasReleased(Key::Developer)) << "This is another key.";
        EXPECT_FALSE(WasBackReleasedInNextFrame());
    }
}

// While a key is held, X11 may send a release and a press again and again. Both have the same time.
TEST_F(KeyTest, AHeldKeyCountsOnce)
{
    int releases = 0;
    const auto send = [&](QEvent::Type type, quint64 milliseconds)
    {
        Send(type, Qt::Key_Escape, milliseconds);
        releases += WasBackReleasedInNextFrame();
    };
    send(QEvent::KeyPress, 10);
    send(QEvent::KeyRelease, 700); // from X11, as the next three events
    send(QEvent::KeyPress, 700);
    send(QEvent::KeyRelease, 740);
    send(QEvent::KeyPress, 740);
    send(QEvent::KeyRelease, 755); // from the player
    EXPECT_EQ(releases, 1);

    send(QEvent::KeyPress, 900);
    send(QEvent::KeyRelease, 950);
    EXPECT_EQ(releases, 2) << "The next press counts again.";
}

TEST_F(KeyTest, AReleaseCountsOnlyAfterAPressInThisWindow)
{
    Send(QEvent::KeyRelease, Qt::Key_Escape);
    EXPECT_FALSE(WasBackReleasedInNextFrame()) << "The press went to an input method or to another window.";

    Send(QEvent::KeyPress, Qt::Key_Escape);
    QFocusEvent focus(QEvent::FocusOut);
    QCoreApplication::sendEvent(&test.stage.Window(), &focus);
    Send(QEvent::KeyRelease, Qt::Key_Escape);
    EXPECT_FALSE(WasBackReleasedInNextFrame()) << "The key was released and pressed again in another window.";
}

// A fast typist presses Escape before the last letter is released.
TEST_F(KeyTest, OtherKeysMayBeReleasedMeanwhile)
{
    Send(QEvent::KeyPress, Qt::Key_E);
    Send(QEvent::KeyPress, Qt::Key_Escape);
    Send(QEvent::KeyRelease, Qt::Key_E);
    Send(QEvent::KeyRelease, Qt::Key_Escape);
    EXPECT_TRUE(WasBackReleasedInNextFrame());
}
