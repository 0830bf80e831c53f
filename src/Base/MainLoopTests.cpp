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

    std::function<void()> Call(char name)
    {
        return [this, name] { calls += name; };
    }

    void Step(double seconds) { MainLoop::Step(TimeSpan::FromSeconds(seconds)); }
};

TEST_F(MainLoopTest, RunsPostedCallsThenTimersByTheirTime)
{
    const Timer late = MainLoop::After(TimeSpan::FromSeconds(2), Call('3'));
    const Timer early = MainLoop::After(TimeSpan::FromSeconds(1), Call('2'));
    const Timer never = MainLoop::After(TimeSpan::MaxValue(), Call('x'));
    std::thread([&] { MainLoop::Post(Call('1')); }).join();
    EXPECT_EQ(calls, "");

    Step(0.5);
    EXPECT_EQ(calls, "1");
    Step(10);
    EXPECT_EQ(calls, "123");
}

TEST_F(MainLoopTest, NewCallsAndTimersWaitForTheNextStep)
{
    std::function<void()> again = [&]
    {
        calls += "call ";
        MainLoop::Post(again);
        MainLoop::After(TimeSpan(), [&] { calls += "timer "; }).Detach();
    };
    MainLoop::Post(again);

    Step(0.1);
    EXPECT_EQ(calls, "call ");
    Step(0.1);
    EXPECT_EQ(calls, "call call timer ");
}

TEST_F(MainLoopTest, EndedTimersDoNotRun)
{
    {
        const Timer destroyed = MainLoop::After(TimeSpan(), Call('x'));
    }
    Timer ended;
    const Timer ending = MainLoop::After(TimeSpan::FromSeconds(1),
        [&]
        {
            calls += "ending";
            ended.End();
        });
    ended = MainLoop::After(TimeSpan::FromSeconds(1), Call('x'));

    Step(2); // Both timers are due, but the first ends the second.
    EXPECT_EQ(calls, "ending");
}

TEST_F(MainLoopTest, AnErrorStopsNeitherCallsNorTimers)
{
    int reports = 0;
    const Reporter before = SetReporter([&](const std::exception_ptr&) { ++reports; });
    const Finally restore([&] { SetReporter(before); });
    MainLoop::Post([] { throw IoException(); });
    MainLoop::Post(Call('1'));
    MainLoop::After(TimeSpan(), [] { throw IoException(); }).Detach();
    MainLoop::After(TimeSpan(), Call('2')).Detach();

    Step(0);
    EXPECT_EQ(calls, "12");
    EXPECT_EQ(reports, 2);
}

}
