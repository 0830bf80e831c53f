#include "Tovrask.Bravadon.Controllers/Countdowns/ButtonWithTimeoutController.h"
#include "Tovrask.Bravadon.Logic/Countdowns/TimerTextGenerator.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.Timers/HeartbeatSystem.h"

namespace Tovrask::Bravadon::Controllers
{

using CountdownTest = Views::ViewTest;
using SharedTextsTest = Views::ViewTest;
using Logic::TimerTextGenerator;

TEST_F(CountdownTest, LongTimesHaveLargerUnits)
{
    struct Case
    {
        TimeSpan time;
        const char* text;
        const char* shortText;
        const char* shortTextForLongSpans; // also with weeks, months and years, but without seconds
    };
    const Case cases[] = {
        {TimeSpan::FromSeconds(-5), "0s", "0s", "0m"},     // The time is over.
        {TimeSpan::FromSeconds(59.9), "59s", "59s", "0m"}, // Times are rounded down.
        {TimeSpan::FromSeconds(60), "1m 0s", "1m", "1m"},
        {TimeSpan::FromHours(1), "1h 0m", "1h", "1h"},
        {TimeSpan::FromHours(25), "1d 1h", "1d", "1d"},
        {TimeSpan::FromDays(29), "29d 0h", "29d", "4w"},
        {TimeSpan::FromDays(31), "31d 0h", "31d", "1mo"},
        {TimeSpan::FromDays(400), "400d 0h", "400d", "1y"},
    };
    for (const auto& [time, text, shortText, shortTextForLongSpans] : cases)
    {
        EXPECT_EQ(TimerTextGenerator::GetLocalizedTime(time), text);
        EXPECT_EQ(TimerTextGenerator::GetLocalizedShortTime(time), shortText);
        EXPECT_EQ(TimerTextGenerator::GetLocalizedShortTimeFormatLongSpan(time), shortTextForLongSpans);
    }
}

TEST_F(CountdownTest, MinutesAndSecondsHaveTwoDigits)
{
    const TimeSpan time(/*hours=*/1, /*minutes=*/5, /*seconds=*/7);
    EXPECT_EQ(TimerTextGenerator::GetLocalizedMinSec(time), "05:07") << "The hours are left out.";
}

TEST_F(CountdownTest, NumberAndUnitStayOnOneLine)
{
    constexpr const char* NoBreakSpace = "\u00A0";
    localizer.ChangeLanguage("de");
    EXPECT_EQ(TimerTextGenerator::GetLocalizedTime(TimeSpan::FromHours(25)), Format("1{0}T 1{0}Std", NoBreakSpace));
}

struct ButtonWithTimeoutTest : Views::ViewTest
{
    ButtonWithTimeoutTest()
    {
        DateTime::SetClock([this] { return now; });
    }
    ~ButtonWithTimeoutTest() override { DateTime::SetClock({}); }

    void ClickAfter(int seconds)
    {
        now += TimeSpan::FromSeconds(seconds);
        test.Step(60); // The countdown checks the time every half second.
        view.OnButtonClicked().Raise();
    }

    DateTime now{2026, 1, 1, DateTimeKind::Utc};
    const Timers::HeartbeatSystem heartbeat{test.frames};
    Views::ButtonWithTimeoutUiView& view = test.Load<Views::ButtonWithTimeoutUiView>(R"(import Host.Qt
        import Tovrask.Bravadon.Views
        ButtonWithTimeoutUiView {
            button: b; timeoutTimerUiView: c
            ButtonComponent { id: b }
            CountdownTimerUiView { id: c; timerText: t; TextComponent { id: t } }
        })");
};

TEST_F(ButtonWithTimeoutTest, ReportsEitherTheClickOrTheTimeout)
{
    struct Case
    {
        const char* name;
        int timeoutSeconds;
        int secondsToClick;
        const char* outcome;
    };
    const Case cases[] = {
        {"the time runs out before the click", 10, 11, "timeout"},
        {"the click comes first", 10, 9, "click"},
        {"a timeout of 0 seconds never comes", 0, 11, "click"},
    };
    for (const auto& [name, timeoutSeconds, secondsToClick, expected] : cases)
    {
        Timers::TimerFactory timers;
        ButtonWithTimeoutController button(TimeSpan::FromSeconds(timeoutSeconds), view, timers);
        std::string outcomes;
        button.OnButtonClicked.Add([&] { outcomes += "click"; });
        button.OnTimeout.Add([&] { outcomes += "timeout"; });
        ClickAfter(secondsToClick);
        ClickAfter(60); // The second click must not change the outcome.
        EXPECT_EQ(outcomes, expected) << name;
    }
}

TEST_F(SharedTextsTest, HalfAPercentIsRoundedToTheEvenNumber)
{
    EXPECT_EQ(Logic::GetLocalizedValueText(0.125f), "12%");
    EXPECT_EQ(Logic::GetLocalizedValueText(0.375f), "38%");
}

}
