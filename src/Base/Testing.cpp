#include "Base/Testing.h"

#include "Base/FillMembers.h"
#include "Base/FrameTime.h"

#include <cmath>
#include <utility>

namespace Base
{

namespace
{

constexpr int FramesPerSecond = 60;
constexpr int FramesPerHour = 60 * 60 * FramesPerSecond;

// Returns the time since the first frame. It is not a sum of rounded durations, so 60 frames are exactly a second.
TimeSpan TimeOfFrame(int64_t frame) { return TimeSpan::FromTicks(frame * TimeSpan::TicksPerSecond / FramesPerSecond); }

}

SteppedTest::SteppedTest()
{
    FrameTime::limit = FrameTime::Endless; // Otherwise, tests would need more frames on a busy machine.
    DateTime::SetClock([this] { return now; });
    reporterBefore = SetReporter(
        [this](const std::exception_ptr& error)
        {
            if (MainLoop::IsMainThread())
                reports.push_back(Describe(error));
            else
                MainLoop::Post([error] { Report(error); }); // Only the main thread may use `reports`.
        });
}

SteppedTest::~SteppedTest()
{
    MainLoop::Clear();
    SetReporter(std::move(reporterBefore));
    DateTime::SetClock({});
    for (const std::string& report : reports)
        ADD_FAILURE() << "An error was reported: " << report;
}

void SteppedTest::Step()
{
    Details::WaitForWorkers(); // Otherwise, the speed of the machine would decide in which frame their results arrive.
    // A 60th of a second is no whole number of ticks, so some frames are one tick longer than others.
    const TimeSpan elapsed = TimeOfFrame(frames + 1) - TimeOfFrame(frames);
    ++frames;
    now += elapsed;
    RunFrame(elapsed);
}

void SteppedTest::Advance(double seconds)
{
    const long count = std::lround(seconds * FramesPerSecond);
    for (long i = 0; i < count; ++i)
        Step();
}

void SteppedTest::StepUntil(const std::function<bool()>& isDone)
{
    for (int frame = 0; !isDone(); ++frame)
    {
        if (frame == FramesPerHour)
        {
            ADD_FAILURE() << "The condition was not met within an hour.";
            return;
        }
        Step();
    }
}

std::string SteppedTest::TakeReport()
{
    if (reports.empty())
        return {};

    std::string oldest = std::move(reports.front());
    reports.erase(reports.begin());
    return oldest;
}

void ExpectRoundTrip(const RecordTable& table, const JsonFormat& format)
{
    const Ref<Record> original(table.create());
    FillMembers(*original);
    const std::string text = WriteJson(original, format);
    const Ref<Record> copy(table.create());
    ReadJsonInto(*copy, text, format);
    EXPECT_EQ(WriteJson(copy, format), text) << table.name;
    // Members that are missing in the table are in neither text, so the comparison does not find them.
    EXPECT_EQ(FindForgottenMembers(table), std::vector<std::string>());
}

}
