#include "Host/Testing/HostTest.h"

namespace Host
{

using enum ApplicationEvent;

struct ApplicationEventsTest : Testing::HostTest
{
    std::vector<ApplicationEvent> events;
    Base::Subscription subscription =
        platform.events.OnEvent.Subscribe([this](ApplicationEvent event) { events.push_back(event); });
};

TEST_F(ApplicationEventsTest, RaisesEachChangeOnce)
{
    for (const bool hasFocus : {true, true, false, false})
        platform.events.SetFocus(hasFocus);
    for (const bool isPaused : {true, true, false, false})
        platform.events.SetPaused(isPaused);
    EXPECT_EQ(events, (std::vector{GainFocus, LoseFocus, Pause, Resume}));
}

TEST_F(ApplicationEventsTest, ClosingRaisesAllEventsThatSaveThePlayer)
{
    platform.events.SetFocus(true);
    platform.events.SetFocus(false);
    events.clear();

    platform.events.Close();
    EXPECT_EQ(events, (std::vector{Pause, LoseFocus, Quit}))
        << "LoseFocus is raised again, because the game went on since the last time.";
}

TEST_F(ApplicationEventsTest, NothingIsRaisedAfterClosing)
{
    platform.events.Close();
    events.clear();

    platform.events.Close();
    platform.events.SetFocus(true);
    platform.events.SetPaused(false);
    EXPECT_TRUE(events.empty());
}

TEST_F(ApplicationEventsTest, AFailingListenerDoesNotStopTheOthers)
{
    // The fixture has already subscribed a listener, which comes before these two.
    const Base::Subscription failing = platform.events.OnEvent.Subscribe([] { throw Base::IoException("disk full"); });
    const Base::Subscription last =
        platform.events.OnEvent.Subscribe([this](ApplicationEvent event) { events.push_back(event); });

    platform.events.Close();
    EXPECT_EQ(events, (std::vector{Pause, Pause, LoseFocus, LoseFocus, Quit, Quit}))
        << "The listeners before and after the failing one receive each event.";
    for (const char* event : {"Pause", "LoseFocus", "Quit"})
        EXPECT_EQ(TakeReport(), "IoException: disk full") << event;
}

}
