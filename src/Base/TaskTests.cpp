#include "Base/Task.h"

#include "Base/FrameTime.h"
#include "Base/Testing.h"

#include <memory>
#include <string>
#include <thread>

using namespace Base;

namespace
{

Task<int> Double(Task<int> task) { co_return 2 * co_await std::move(task); }

Task<> Fail(std::string message)
{
    co_await NextFrame();
    throw IoException(message);
}

Task<> WorkLong()
{
    co_await NextFrame();
    for (int step = 0; step < 2; ++step)
        co_await FrameWithTimeFor(std::chrono::milliseconds(1));
}

// A model whose work waits for an answer from outside.
struct Model : TaskOwner
{
    std::string& log;
    TaskSource<std::string> answer;
    std::function<void()> close = [] {};

    explicit Model(std::string& log) : log(log) {}
    ~Model()
    {
        EndTasks();
        log += "model destroyed, ";
    }

    Task<std::string> LoadAsync()
    {
        const Finally end([this] { log += "loading ended, "; });
        log += "loading began, ";
        const std::string text = co_await answer.GetTask();
        log += "received " + text + ", ";
        co_return text;
    }

    Task<> CloseAsync(bool waitsFirst)
    {
        if (waitsFirst)
            co_await NextFrame();

        std::string& text = log; // `close` may destroy this object.
        close();
        text += "CloseAsync went on, ";
        co_await NextFrame();
        text += "CloseAsync went on without its model, ";
    }
};

struct TaskTest : SteppedTest
{
    std::string log;
};

TEST_F(TaskTest, WaitingCoroutinesContinueInTheMainLoop)
{
    const TaskSource<int> source;
    const Task<int> task = Double(Double(source.GetTask()));
    source.SetResult(5);
    EXPECT_FALSE(task.IsComplete());
    EXPECT_THROW(task.Result(), InvalidOperationException);

    Step();
    EXPECT_EQ(task.Result(), 20) << "5 is doubled twice.";
    EXPECT_EQ(Double(task).Result(), 40) << "Awaiting a complete task continues at once.";
}

TEST_F(TaskTest, OnlyTheFirstResultCounts)
{
    const TaskSource<int> source;
    EXPECT_TRUE(source.SetResult(5));
    EXPECT_FALSE(source.SetResult(6));
    EXPECT_FALSE(source.SetError(std::make_exception_ptr(IoException())));
    EXPECT_EQ(source.GetTask().Result(), 5);
}

TEST_F(TaskTest, DelayEndsAfterTheGivenTime)
{
    const DateTime start = DateTime::UtcNow();
    const Task<> task = Delay(TimeSpan::FromSeconds(2));
    Advance(1.9);
    EXPECT_FALSE(task.IsComplete());
    Advance(0.1);
    EXPECT_TRUE(task.IsComplete());
    EXPECT_EQ(DateTime::UtcNow() - start, TimeSpan::FromSeconds(2)) << "The date moves with the main loop.";
}

TEST_F(TaskTest, ReportsOnlyErrorsThatNobodyReceives)
{
    Spawn(Fail("spawned"));
    const Task<> received = Fail("received");
    Wait(received);
    EXPECT_THROW(received.Result(), IoException);
    EXPECT_EQ(TakeReport(), "IoException: spawned");
    EXPECT_TRUE(reports.empty());
}

TEST_F(TaskTest, ATaskIsCancelledWhenItsSourceIsDestroyed)
{
    const Task<std::string> task = TaskSource<std::string>().GetTask();
    EXPECT_THROW(task.Result(), CanceledException);
}

TEST_F(TaskTest, ACoroutineEndsWithItsObject)
{
    auto model = std::make_unique<Model>(log);
    const TaskSource<std::string> answer = model->answer;
    const Task<std::string> task = model->LoadAsync();
    model.reset();
    EXPECT_EQ(log, "loading began, loading ended, model destroyed, ") << "LoadAsync ends without an answer.";

    answer.SetError(std::make_exception_ptr(IoException("late"))); // not reported, because its only receiver has ended
    Step();
    EXPECT_THROW(task.Result(), CanceledException);
}

TEST_F(TaskTest, TheEndOfAnObjectDoesNotEndOtherCoroutines)
{
    auto model = std::make_unique<Model>(log);
    Spawn(model->LoadAsync());
    const TaskSource<int> source;
    const Task<int> doubled = Double(source.GetTask());

    source.SetResult(3);
    model.reset();
    Step();
    EXPECT_EQ(doubled.Result(), 6);
}

TEST_F(TaskTest, ACoroutineThatIsReadyStillEndsWithItsObject)
{
    auto model = std::make_unique<Model>(log);
    Spawn(model->LoadAsync());
    model->answer.SetResult("text"); // LoadAsync would receive the text in the next step.
    model.reset();
    Step();
    EXPECT_EQ(log, "loading began, loading ended, model destroyed, ") << "The text is not received any more.";
}

TEST_F(TaskTest, ACoroutineMayDestroyItsObject)
{
    for (const bool waitsFirst : {false, true})
    {
        SCOPED_TRACE(waitsFirst ? "closed in a later frame" : "closed before Spawn returns");
        log.clear();
        auto* const model = new Model(log);
        model->close = [model] { delete model; };
        Spawn(model->CloseAsync(waitsFirst));
        Advance(1);
        EXPECT_EQ(log, "model destroyed, CloseAsync went on, ") << "CloseAsync ends at its next co_await.";
    }
}

TEST_F(TaskTest, ASharedObjectIsNotDestroyedBeforeTheNextCoAwait)
{
    for (const bool waitsFirst : {false, true})
    {
        SCOPED_TRACE(waitsFirst ? "closed in a later frame" : "closed before Spawn returns");
        log.clear();
        auto model = std::make_shared<Model>(log);
        model->close = [&] { model.reset(); }; // After this, only CloseAsync uses the model.
        Spawn(model->CloseAsync(waitsFirst));
        Advance(1);
        EXPECT_EQ(log, "CloseAsync went on, model destroyed, ");
    }
}

TEST_F(TaskTest, ATimeoutEndsTheWaiting)
{
    const TaskSource<int> silent, answering;
    const Task<int> late = WithTimeout(silent.GetTask(), TimeSpan::FromSeconds(10));
    const Task<int> inTime = WithTimeout(answering.GetTask(), TimeSpan::FromSeconds(10));
    Advance(9);
    answering.SetResult(7);
    Advance(2);
    EXPECT_THROW(late.Result(), TimeoutException);
    EXPECT_EQ(inTime.Result(), 7);
}

TEST_F(TaskTest, ACancelledTokenEndsTheWaiting)
{
    const TaskSource<int> silent, answering;
    const CancellationSource cancellation;
    const Task<int> cancelled = WithToken(silent.GetTask(), cancellation.Token());
    const Task<int> uncancelled = WithToken(answering.GetTask(), CancellationToken());
    answering.SetResult(7);
    cancellation.Cancel();
    Step();
    EXPECT_THROW(cancelled.Result(), CanceledException);
    EXPECT_EQ(uncancelled.Result(), 7);
    EXPECT_TRUE(WithToken(silent.GetTask(), cancellation.Token()).IsComplete()) << "The token was cancelled before.";
}

TEST_F(TaskTest, ErrorsAfterTheWaitingAreNotReported)
{
    std::vector<TaskSource<int>> sources(2);
    const CancellationSource cancellation;
    const Task<int> late = WithTimeout(sources[0].GetTask(), TimeSpan::FromSeconds(10));
    const Task<int> cancelled = WithToken(sources[1].GetTask(), cancellation.Token());
    cancellation.Cancel();
    Advance(11);
    EXPECT_THROW(late.Result(), TimeoutException);
    EXPECT_THROW(cancelled.Result(), CanceledException);

    for (const TaskSource<int>& source : sources)
        source.SetError(std::make_exception_ptr(IoException("late")));
    Step();
    sources.clear(); // An error that no task has received is reported when its source is destroyed.
    EXPECT_TRUE(reports.empty());
}

TEST_F(TaskTest, WhenAllWaitsForAllAndThrowsTheFirstError)
{
    const TaskSource<> last;
    const Task<> failing = WhenAll({Fail("first"), last.GetTask(), Fail("second")});
    Advance(1);
    EXPECT_FALSE(failing.IsComplete()) << "One task has not ended yet.";
    last.SetResult();
    Wait(failing);
    try
    {
        failing.Result();
        ADD_FAILURE();
    }
    catch (const IoException& error)
    {
        EXPECT_EQ(error.Message(), "first");
    }
    EXPECT_EQ(TakeReport(), "IoException: second") << "Nobody receives this error, so it is reported.";
}

TEST_F(TaskTest, WorkersReturnResultsFromOtherThreads)
{
    constexpr int Jobs = 200;
    const std::thread::id mainThread = std::this_thread::get_id();
    std::vector<Task<std::string>> tasks;
    for (int job = 0; job < Jobs; ++job)
    {
        tasks.push_back(RunOnWorker(
            [mainThread, job]
            {
                EXPECT_NE(std::this_thread::get_id(), mainThread);
                return "the result of job " + std::to_string(job);
            }));
    }
    Step();
    for (int job = 0; job < Jobs; ++job)
        EXPECT_EQ(tasks[job].Result(), "the result of job " + std::to_string(job));
}

TEST_F(TaskTest, AnErrorInAWorkerReachesTheTask)
{
    const Task<> task = RunOnWorker([] { throw IoException(); });
    Step();
    EXPECT_THROW(task.Result(), IoException);
}

TEST_F(TaskTest, WorkersCannotStartCoroutines)
{
    Step(); // The thread of the first step is the main thread.
    const Task<> task = RunOnWorker([] { Spawn(WorkLong()); });
    Step();
    EXPECT_THROW(task.Result(), InvalidOperationException);
}

TEST_F(TaskTest, LongWorkContinuesInTheNextFrameWhenTheTimeIsUp)
{
    // WorkLong first waits for a frame, and then has two steps.
    const std::tuple<const char*, std::chrono::milliseconds, int> cases[] = {
        {"enough time for both steps", FrameTime::Endless, 1},
        {"no time at all, so each step needs its own frame", {}, 3},
    };
    for (const auto& [name, limit, frames] : cases)
    {
        FrameTime::limit = limit;
        const Task<> task = WorkLong();
        for (int frame = 0; frame < frames; ++frame)
        {
            EXPECT_FALSE(task.IsComplete()) << name;
            Step();
        }
        EXPECT_TRUE(task.IsComplete()) << name;
    }
}

TEST_F(TaskTest, CarriesResultsThatCannotBeCopied)
{
    const Task<std::unique_ptr<int>> task = RunOnWorker([] { return std::make_unique<int>(3); });
    Wait(task);
    EXPECT_EQ(*task.Result(), 3);
}

}
