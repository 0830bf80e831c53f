#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace Host;
using Host::Testing::TestStage;

namespace
{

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

    void SendMouse(QEvent::Type type, QPointF point)
    {
        const Qt::MouseButton button = type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton;
        QMouseEvent event(type, point, point, point, button,
            type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton, Qt::NoModifier);
        QCoreApplication::sendEvent(&test.stage.Window(), &event);
    }

    TestStage test;
    std::string events;
    Base::Subscriptions subscriptions;
};

const char* const Button = "import Host.Qt\n PointerArea { x: 100; y: 100; width: 200; height: 100 }";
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
    EXPECT_EQ(Take(), "");
}

TEST_F(PointerTest, LetsGoWhenAnotherFingerSwitchesItOff)
{
    PointerArea& held = Load(Button);
    auto& other = test.Load<PointerArea>("import Host.Qt\n PointerArea { x: 100; y: 500; width: 200; height: 100 }");
    other.OnPressed.Add([&] { held.SetActive(false); });

    test.Press(TestStage::CenterOf(held), 0);
    test.Press(TestStage::CenterOf(other), 1);
    EXPECT_EQ(Take(), "press cancel ");
    test.Release(TestStage::CenterOf(other), 1);
    test.Release(TestStage::CenterOf(held), 0);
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
    EXPECT_EQ(Take(), "began began ");
}

TEST_F(PointerTest, AListTakesOverADragButNotATap)
{
    PointerArea& button = Load(ButtonInList);
    const QPoint start = TestStage::CenterOf(button);
    test.Tap(button);
    EXPECT_EQ(Take(), "press release click ");

    test.Drag(start, start - QPoint(0, 200));
    EXPECT_EQ(Take(), "press cancel ");
    EXPECT_LT(TestStage::CenterOf(button).y(), start.y() - 100) << "the list has scrolled";
}

TEST_F(PointerTest, TouchLockLetsGoOfWhatIsHeld)
{
    PointerArea& button = Load(Button);
    const QPoint inside = TestStage::CenterOf(button);
    test.Press(inside);
    test.input.LockTouch(true);
    EXPECT_EQ(Take(), "press cancel ");
    test.Release(inside);
    test.Tap(button);
    EXPECT_EQ(Take(), "");

    test.Press(inside);
    test.input.LockTouch(false);
    test.Release(inside);
    EXPECT_EQ(Take(), "") << "The finger was pressed while touch was locked.";
    test.Tap(button);
    EXPECT_EQ(Take(), "press release click ");
}

TEST_F(PointerTest, SwitchingOffCancels)
{
    PointerArea& button = Load(Button);
    test.Press(TestStage::CenterOf(button));
    button.SetActive(false);
    EXPECT_EQ(Take(), "press cancel ");
    test.Release(TestStage::CenterOf(button));
    EXPECT_EQ(Take(), "");
}

TEST_F(PointerTest, TheLastFingerIsSeenAnywhereAndInItsFrame)
{
    PointerArea& button = Load(Button);
    test.Press({500, 900}); // A thumb rests at the edge.
    test.Step();
    subscriptions.push_back(test.input.OnTouchBegan.Subscribe(
        [this](Vector2 point)
        {
            EXPECT_NEAR(point.x, 200, 3);
            EXPECT_NEAR(point.y, 1130, 3);
            events += "began ";
        }));
    subscriptions.push_back(test.input.OnTouchEnded.Subscribe([this] { events += "ended "; }));

    test.input.LockTouch(true);
    test.Press(TestStage::CenterOf(button), 1);
    EXPECT_EQ(Take(), "");
    test.Step();
    EXPECT_EQ(Take(), "began ");
    test.Release(TestStage::CenterOf(button), 1);
    test.Step(2);
    EXPECT_EQ(Take(), "ended ");
}

TEST_F(PointerTest, AKeyIsReleasedInOneFrame)
{
    for (const Qt::Key key : {Qt::Key_Back, Qt::Key_Escape})
    {
        test.ReleaseKey(key);
        test.Step();
        EXPECT_TRUE(test.input.WasReleased(Key::Back));
        EXPECT_FALSE(test.input.WasReleased(Key::Developer));
        test.Step();
        EXPECT_FALSE(test.input.WasReleased(Key::Back));
    }
}

TEST_F(PointerTest, AKeyCountsOnceHoweverLongItIsHeldAndOnlyWhereItWasPressed)
{
    struct Step
    {
        QEvent::Type type;
        quint64 time;
    };
    const std::vector<Step> held = {{QEvent::KeyPress, 10}, {QEvent::KeyRelease, 700}, {QEvent::KeyPress, 700},
        {QEvent::KeyRelease, 740}, {QEvent::KeyPress, 740}, {QEvent::KeyRelease, 755}};
    const auto count = [this](std::span<const Step> steps)
    {
        int releases = 0;
        for (const Step& step : steps)
        {
            QKeyEvent event(step.type, Qt::Key_Escape, Qt::NoModifier);
            event.setTimestamp(step.time);
            QCoreApplication::sendEvent(&test.stage.Window(), &event);
            test.Step();
            releases += test.input.WasReleased(Key::Back);
        }
        return releases;
    };
    EXPECT_EQ(count(held), 1) << "X11 may not mark repeated presses of a held key.";
    EXPECT_EQ(count(std::span(held).last(1)), 0) << "The press went to an input method or to another window.";
    EXPECT_EQ(count(held), 1);
}

TEST_F(PointerTest, AKeyCountsWhateverOtherKeysDoMeanwhile)
{
    const auto send = [this](QEvent::Type type, Qt::Key key)
    {
        QKeyEvent event(type, key, Qt::NoModifier);
        QCoreApplication::sendEvent(&test.stage.Window(), &event);
    };
    const auto isBackReleased = [&]
    {
        send(QEvent::KeyRelease, Qt::Key_Escape);
        test.Step();
        return test.input.WasReleased(Key::Back);
    };
    send(QEvent::KeyPress, Qt::Key_E);
    send(QEvent::KeyPress, Qt::Key_Escape);
    send(QEvent::KeyRelease, Qt::Key_E);
    EXPECT_TRUE(isBackReleased()) << "A fast typist presses Escape before the last letter is released.";

    send(QEvent::KeyPress, Qt::Key_Escape);
    QFocusEvent focus(QEvent::FocusOut);
    QCoreApplication::sendEvent(&test.stage.Window(), &focus);
    EXPECT_FALSE(isBackReleased()) << "The key was released and pressed again in another window.";
}

TEST_F(PointerTest, AClickMayDestroyItsScreen)
{
    PointerArea& button = Load(Button);
    const ScenePointer<PointerArea> pointer = &button;
    subscriptions.push_back(button.OnClicked.Subscribe([&] { button.Destroy(); }));
    test.Tap(button);
    EXPECT_EQ(Take(), "press release click ");
    EXPECT_FALSE(pointer);
    test.Step();
}

TEST_F(PointerTest, AThumbThatRestsOnTheScreenDoesNotBlockTheOther)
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

TEST_F(PointerTest, AMouseDoesNotMoveWhatAFingerHolds)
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

TEST_F(PointerTest, KnowsWhetherAnyFingerIsDownAlsoWhenTheSystemTakesItAway)
{
    const auto isTouched = [this]
    {
        test.Step();
        return test.input.IsTouched();
    };
    test.Press({100, 100}, 0);
    test.Press({500, 900}, 1);
    test.Release({100, 100}, 0);
    EXPECT_TRUE(isTouched());
    test.TakeTouchAway();
    EXPECT_FALSE(isTouched());

    SendMouse(QEvent::MouseButtonPress, {100, 100});
    EXPECT_TRUE(isTouched());
    SendMouse(QEvent::MouseButtonRelease, {100, 100});
    EXPECT_FALSE(isTouched());
    test.Press({100, 100});
    test.Release({100, 100});
    EXPECT_TRUE(isTouched()) << "A press and its release in the same frame also count.";
    EXPECT_FALSE(isTouched());
}

TEST_F(PointerTest, WhatIsCostlyTakesOnlyTapsThatAreMeantForIt)
{
    const char* const costly = "import Host.Qt\n PointerArea { isCostly: true; width: 200; height: 100 }";
    const std::string taken = "press release click ";
    struct Tap
    {
        double pause;             // seconds before the tap
        int beside = 0;           // distance from the button, in units
        bool isFrameLong = false; // All of the pause is one frame.
        bool isMoved = false;     // The window changes its size before the pause: a phone is unfolded.
    };
    const std::tuple<const char*, std::vector<Tap>, std::string> cases[] = {
        {"a tap after a look at the button", {{0.9}}, taken},
        {"a tap before a player can have seen the button", {{0.7}}, "refuse "},
        {"a tap on a slow phone, before the first picture", {{1.2, 0, true}}, "refuse "},
        {"two quick taps, the first beside it, and one more", {{1, 500}, {0.3}, {0.3}}, "refuse " + taken},
        {"two calm taps on a slow phone", {{0.9}, {0.45, 0, true}}, taken + taken},
        {"a player who taps without looking", {{0.1}, {0.2}, {0.2}, {0.2}}, "refuse refuse refuse refuse "},
        {"a player in a hurry", {{0.4}, {0.5}}, "refuse " + taken},
        {"a button that has just moved below the finger", {{0.9}, {0.7, 0, false, true}}, taken + "refuse "},
        {"a button that has moved, after another look at it", {{0.9}, {0.9, 0, false, true}}, taken + taken},
        {"two quick taps by mistake", {{0.9}, {0.2}, {0.6}, {0.2}}, taken + "refuse " + taken + "refuse "},
        {"many quick taps, all on purpose", {{0.9}, {0.2}, {0.2}, {0.2}, {0.2}},
            taken + "refuse " + "press release twice " + taken + taken},
        {"many taps on purpose, neither quick nor slow", {{0.9}, {0.45}, {0.35}, {0.45}, {0.35}},
            taken + taken + taken + taken + taken},
    };
    for (const auto& [name, taps, expected] : cases)
    {
        PointerArea& button = Load(costly);
        for (const Tap& tap : taps)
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
        EXPECT_EQ(Take(), expected) << name;
        button.Destroy();
        test.Resize({720, 1280});
        test.Step();
        test.StepFor(2);
    }
}

TEST_F(PointerTest, AFlatHandTakesNothingThatIsCostly)
{
    const QPoint button =
        TestStage::CenterOf(Load("import Host.Qt\n PointerArea { isCostly: true; width: 200; height: 100 }"));
    const QPoint beside = button + QPoint(0, 500);
    const auto tapWith = [&](std::initializer_list<QPoint> others)
    {
        test.Step(70);
        test.Press(button);
        for (int finger = 0; const QPoint other : others)
        {
            test.Step();
            test.Press(other, ++finger);
        }
        test.Release(button);
        for (int finger = 1; finger <= std::ssize(others); ++finger)
            test.Release(beside, finger);
        return Take();
    };
    EXPECT_EQ(tapWith({button + QPoint(60, 0), button - QPoint(60, 0)}), "press cancel ");
    EXPECT_EQ(tapWith({beside, beside + QPoint(60, 0)}), "press cancel ");
    EXPECT_EQ(tapWith({beside}), "press release click ")
        << "A second finger beside the button does not disturb the tap.";

    test.Press(beside, 1);
    test.Step(70);
    test.Press(button);
    test.Step(5);
    test.Release(button);
    EXPECT_EQ(Take(), "press release click ") << "A thumb that rests on the screen does not disturb a tap.";
}
