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

// Time stands still until the test moves it: dates, timers and delays together.
// An error that the code reports fails the test, unless the test takes it out of `reports`.
class SteppedTest : public testing::Test
{
protected:
    SteppedTest();
    ~SteppedTest() override;

    // Runs one frame of a 60th of a second. Workers finish first, so their results always come in the next frame.
    void Step();

    void Advance(double seconds);

    // Steps until the task is complete. Its result or error is left to the test.
    template<class T>
    void Wait(const Task<T>& task)
    {
        StepUntil([&] { return task.IsComplete(); });
    }

    void StepUntil(const std::function<bool()>& isDone); // Fails after an hour.

    std::string TakeReport(); // The oldest one; empty without any.

    std::vector<std::string> reports; // "IoException: disk full"

private:
    // What happens in a frame. Tests of more than the main loop add the rest.
    virtual void RunFrame(TimeSpan elapsed) { MainLoop::Step(elapsed); }

    DateTime now = DateTime(2030, 1, 15, 12, 0, 0, DateTimeKind::Utc);
    int64_t frames = 0;
    Reporter reporterBefore;
};

// Expects that a record of this class, filled by FillMembers, is read as it was written, and that FindForgottenMembers
// finds nothing. FillMembers.h tells what escapes them.
void ExpectRoundTrip(const RecordTable& table, const JsonFormat& format);

}
