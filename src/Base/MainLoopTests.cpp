#include "Base/MainLoop.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

#include <string>
#include <thread>

using namespace Base;

namespace
{

struct MainLoopTest : testing::Test
{
    std::string calls;

    ~MainLoopTest() override { MainLoop::Clear(); }

    std::function<void()> Call(const std::string& name)
    {
        return [this, name] { calls += name + ", "; };
    }

    void Step(double seconds) { MainLoop::Step(TimeSpan::FromSeconds(seconds)); }
};

TEST_F(MainLoopTest, CallsFromOtherThreadsWaitForTheNextStep)
{
    std::thread([&] { MainLoop::Post(Call("call from a thread")); }).join();
    EXPECT_EQ(calls, "");
    Step(0.5);
    EXPECT_EQ(calls, "call from a thread, ");
}

TEST_F(MainLoopTest, RunsPostedCallsThenTimersByTheirTime)
{
    const Timer late = MainLoop::After(TimeSpan::FromSeconds(2), Call("late timer"));
    const Timer early = MainLoop::After(TimeSpan::FromSeconds(1), Call("early timer"));
    const Timer never = MainLoop::After(TimeSpan::MaxValue(), Call("endless timer"));
    Step(0.5);
    EXPECT_EQ(calls, "") << "No timer is due yet.";

    MainLoop::Post(Call("posted call"));
    Step(10);
    EXPECT_EQ(calls, "posted call, early timer, late timer, ");
}

TEST_F(MainLoopTest, NewCallsAndTimersWaitForTheNextStep)
{
    MainLoop::Post(
        [&]
        {
            calls += "first call, ";
            MainLoop::Post(Call("new call"));
            MainLoop::After(TimeSpan(), Call("new timer")).Detach();
        });

    Step(0.1);
    EXPECT_EQ(calls, "first call, ");
    Step(0.1);
    EXPECT_EQ(calls, "first call, new call, new timer, ");
}

TEST_F(MainLoopTest, EndedTimersDoNotRun)
{
    {
        const Timer destroyed = MainLoop::After(TimeSpan(), Call("destroyed timer"));
    }
    Timer second;
    const Timer first = MainLoop::After(TimeSpan::FromSeconds(1),
        [&]
        {
            calls += "first timer, ";
            second.End();
        });
    second = MainLoop::After(TimeSpan::FromSeconds(1), Call("second timer"));

    Step(2); // Both timers are due, but the first ends the second.
    EXPECT_EQ(calls, "first timer, ");
}

TEST_F(MainLoopTest, AnErrorStopsNeitherCallsNorTimers)
{
    int reports = 0;
    const Reporter before = SetReporter([&](const std::exception_ptr&) { ++reports; });
    const Finally restore([&] { SetReporter(before); });
    MainLoop::Post([] { throw IoException(); });
    MainLoop::Post(Call("posted call"));
    MainLoop::After(TimeSpan(), [] { throw IoException(); }).Detach();
    MainLoop::After(TimeSpan(), Call("timer")).Detach();

    Step(0);
    EXPECT_EQ(calls, "posted call, timer, ");
    EXPECT_EQ(reports, 2);
}

}
