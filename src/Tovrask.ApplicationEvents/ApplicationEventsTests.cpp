#include "Host/Testing/HostTest.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.ApplicationEvents/IApplicationEventsListener.h"

namespace Tovrask::ApplicationEvents
{

namespace
{

using Calls = std::vector<std::string>;

struct Listener : IApplicationEventsListener
{
    Listener(std::string name, Calls& calls) : name(std::move(name)), calls(calls) {}

    void OnApplicationPause() override
    {
        calls.push_back(name + " paused");
        if (whenPaused)
            whenPaused();
    }
    void OnApplicationQuit() override { calls.push_back(name + " quit"); }

    const std::string name;
    Calls& calls;
    std::function<void()> whenPaused;
};

class ApplicationListenersTest : public Host::Testing::HostTest
{
protected:
    ApplicationEventsDispatcher dispatcher{platform.events};
    Calls calls;
};

TEST_F(ApplicationListenersTest, ErrorDoesNotStopOtherListeners)
{
    Listener first("first", calls);
    Listener second("second", calls);
    dispatcher.AddListener(&first);
    dispatcher.AddListener(&second);
    first.whenPaused = [] { throw IoException("disk full"); };

    platform.events.SetPaused(true);
    EXPECT_EQ(calls, (Calls{"first paused", "second paused"}));
    EXPECT_EQ(TakeReport(), "IoException: disk full");
}

TEST_F(ApplicationListenersTest, ListenersMayChangeDuringAnEvent)
{
    Listener first("first", calls);
    auto removed = std::make_unique<Listener>("removed", calls);
    Listener last("last", calls);
    Listener added("added", calls);
    dispatcher.AddListener(&first);
    dispatcher.AddListener(removed.get());
    dispatcher.AddListener(&last);
    first.whenPaused = [&]
    {
        dispatcher.RemoveListener(removed.get());
        removed.reset();
        dispatcher.AddListener(&added);
    };

    platform.events.SetPaused(true);
    EXPECT_EQ(calls, (Calls{"first paused", "last paused"}));

    calls.clear();
    platform.events.Close();
    EXPECT_EQ(calls, (Calls{"added quit", "last quit", "first quit"})) << "The newest listener quits first.";
}

}

}
