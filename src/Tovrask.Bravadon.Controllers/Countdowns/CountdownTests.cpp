#include "Tovrask.Bravadon.Controllers/Countdowns/ButtonWithTimeoutController.h"
#include "Tovrask.Bravadon.Logic/Countdowns/TimerTextGenerator.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.Timers/HeartbeatSystem.h"

namespace Tovrask::Bravadon::Controllers
{

using CountdownTest = Views::ViewTest;
using Logic::TimerTextGenerator;

TEST_F(CountdownTest, WritesATimeInTheUnitsThatSuitIt)
{
    const std::tuple<TimeSpan, const char*, const char*, const char*> cases[] = {
        {TimeSpan::FromSeconds(-5), "0s", "0s", "0m"},
        {TimeSpan::FromSeconds(59.9), "59s", "59s", "0m"},
        {TimeSpan::FromSeconds(60), "1m 0s", "1m", "1m"},
        {TimeSpan::FromHours(1), "1h 0m", "1h", "1h"},
        {TimeSpan::FromHours(25), "1d 1h", "1d", "1d"},
        {TimeSpan::FromDays(29), "29d 0h", "29d", "4w"},
        {TimeSpan::FromDays(31), "31d 0h", "31d", "1mo"},
        {TimeSpan::FromDays(400), "400d 0h", "400d", "1y"},
    };
    for (const auto& [span, full, brief, rough] : cases)
    {
        EXPECT_EQ(TimerTextGenerator::GetLocalizedTime(span), full);
        EXPECT_EQ(TimerTextGenerator::GetLocalizedShortTime(span), brief);
        EXPECT_EQ(TimerTextGenerator::GetLocalizedShortTimeFormatLongSpan(span), rough);
    }
    EXPECT_EQ(TimerTextGenerator::GetLocalizedMinSec({1, 5, 7}), "05:07");

    localizer.ChangeLanguage("de");
    EXPECT_EQ(TimerTextGenerator::GetLocalizedTime(TimeSpan::FromHours(25)), "1\u00A0T 1\u00A0Std")
        << "a line never breaks between a number and its unit";
}

TEST_F(CountdownTest, AButtonWithATimeoutTellsOfOneOutcome)
{
    const Timers::HeartbeatSystem heartbeat(test.frames);
    DateTime now(2026, 1, 1, DateTimeKind::Utc);
    DateTime::SetClock([&] { return now; });
    const Finally realClock([] { DateTime::SetClock({}); });
    auto& view = test.Load<Views::ButtonWithTimeoutUiView>(R"(import Host.Qt
        import Tovrask.Bravadon.Views
        ButtonWithTimeoutUiView {
            button: b; timeoutTimerUiView: c
            ButtonComponent { id: b }
            CountdownTimerUiView { id: c; timerText: t; TextComponent { id: t } }
        })");

    const std::tuple<const char*, int, int, const char*> cases[] = {
        {"the time runs out before the click", 10, 11, "timeout"},
        {"the click comes first", 10, 9, "click"},
        {"a time that was over from the start never runs out", 0, 11, "click"},
    };
    for (const auto& [name, timeoutSeconds, secondsToClick, expected] : cases)
    {
        Timers::TimerFactory timers;
        ButtonWithTimeoutController button(TimeSpan::FromSeconds(timeoutSeconds), view, timers);
        std::string outcomes;
        button.OnButtonClicked.Add([&] { outcomes += "click"; });
        button.OnTimeout.Add([&] { outcomes += "timeout"; });
        for (const int seconds : {secondsToClick, 60})
        {
            now += TimeSpan::FromSeconds(seconds);
            test.Step(60);
            view.OnButtonClicked().Raise();
        }
        EXPECT_EQ(outcomes, expected) << name;
    }
}

TEST_F(CountdownTest, HalvesOfAPercentGoToTheEvenNumber)
{
    EXPECT_EQ(Logic::GetLocalizedValueText(0.125f), "12%");
    EXPECT_EQ(Logic::GetLocalizedValueText(0.375f), "38%");
}

}
