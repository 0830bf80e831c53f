#include "Host/Testing/HostTest.h"

namespace Host
{

using enum ApplicationEvent;

struct ApplicationEventsTest : Testing::HostTest
{
    std::vector<ApplicationEvent> heard;
    Base::Subscription hearing =
        platform.events.OnEvent.Subscribe([this](ApplicationEvent event) { heard.push_back(event); });
};

TEST_F(ApplicationEventsTest, EachChangeIsToldOnceAndClosingTellsEverything)
{
    platform.events.SetFocus(true);
    platform.events.SetFocus(true);
    platform.events.SetFocus(false);
    platform.events.SetPaused(true);
    platform.events.SetPaused(false);
    EXPECT_EQ(heard, (std::vector{GainFocus, LoseFocus, Pause, Resume}));

    // Close raises LoseFocus again: the game went on since the last time, so the player must be saved again.
    heard.clear();
    platform.events.Close();
    platform.events.Close();
    platform.events.SetFocus(true);
    EXPECT_EQ(heard, (std::vector{Pause, LoseFocus, Quit}));
}

TEST_F(ApplicationEventsTest, AListenerThatFailsKeepsNothingFromTheOthers)
{
    const Base::Subscription failing = platform.events.OnEvent.Subscribe([] { throw Base::IoException("disk full"); });
    const Base::Subscription last =
        platform.events.OnEvent.Subscribe([this](ApplicationEvent event) { heard.push_back(event); });

    platform.events.Close();
    EXPECT_EQ(heard, (std::vector{Pause, Pause, LoseFocus, LoseFocus, Quit, Quit}));
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(TakeReport(), "IoException: disk full");
}

}
