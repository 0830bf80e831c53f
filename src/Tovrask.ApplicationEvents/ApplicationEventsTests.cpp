#include "Host/Testing/HostTest.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.ApplicationEvents/IApplicationEventsListener.h"

namespace Tovrask::ApplicationEvents
{

namespace
{

struct Saver : IApplicationEventsListener
{
    Saver(std::string name, std::string& calls) : name(std::move(name)), calls(calls) {}

    void OnApplicationPause() override
    {
        calls += name + "paused ";
        if (whenPaused)
            whenPaused();
    }
    void OnApplicationQuit() override { calls += name + "quit "; }

    const std::string name;
    std::string& calls;
    std::function<void()> whenPaused;
};

class ApplicationListenersTest : public Host::Testing::HostTest
{
protected:
    ApplicationEventsDispatcher dispatcher{platform.events};
    std::string calls;
};

TEST_F(ApplicationListenersTest, EverybodyHearsAPauseWhateverTheOthersDo)
{
    Saver first("1 ", calls);
    auto second = std::make_unique<Saver>("2 ", calls);
    Saver third("3 ", calls);
    Saver late("late ", calls);
    for (Saver* saver : {&first, second.get(), &third})
        dispatcher.AddListener(saver);
    first.whenPaused = [&]
    {
        dispatcher.RemoveListener(second.get());
        second.reset();
        dispatcher.AddListener(&late);
        throw IoException("disk full");
    };

    platform.events.SetPaused(true);
    EXPECT_EQ(calls, "1 paused 3 paused ");
    EXPECT_EQ(TakeReport(), "IoException: disk full");

    calls.clear();
    platform.events.Close();
    EXPECT_EQ(calls, "late quit 3 quit 1 quit ");
}

}

}
