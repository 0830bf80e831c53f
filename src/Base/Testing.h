#pragma once

#include "Base/Json.h"
#include "Base/Task.h"
#include "Base/Time.h"

#include <gtest/gtest.h>

#include <functional>
#include <string>
#include <vector>

namespace Base
{

// A test that controls the time. Dates, timers and delays only go on when the test steps.
// If the code reports an error, the test fails, unless the test removes the error from `reports`.
class SteppedTest : public testing::Test
{
protected:
    SteppedTest();
    ~SteppedTest() override;

    // Runs one frame of a 60th of a second. Worker threads finish first, so that their results arrive in this frame.
    void Step();

    void Advance(double seconds);

    // Steps until the task is complete. Does not check its result or error.
    template<class T>
    void Wait(const Task<T>& task)
    {
        StepUntil([&] { return task.IsComplete(); });
    }

    void StepUntil(const std::function<bool()>& isDone); // fails the test if an hour of the test's time passes first

    std::string TakeReport(); // removes and returns the oldest report; empty if there is none

    std::vector<std::string> reports; // "IoException: disk full"

private:
    // Runs a frame. Tests that need more than the main loop override this.
    virtual void RunFrame(TimeSpan elapsed) { MainLoop::Step(elapsed); }

    DateTime now = DateTime(2030, 1, 15, 12, 0, 0, DateTimeKind::Utc);
    int64_t frames = 0;
    Reporter reporterBefore;
};

// Fills a record with FillMembers, writes it and reads it again. `table` describes the record's class. Expects the same
// content, and that FindForgottenMembers finds nothing. FillMembers.h says what FillMembers and FindForgottenMembers
// miss.
void ExpectRoundTrip(const RecordTable& table, const JsonFormat& format);

}
