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
        log += " destroyed";
    }

    Task<std::string> LoadAsync(std::string name)
    {
        const Finally reset([this] { log += " reset"; });
        log += name;
        const std::string text = co_await answer.GetTask();
        log += text;
        co_return text;
    }

    Task<> CloseAsync(bool waitsFirst)
    {
        if (waitsFirst)
            co_await NextFrame();

        std::string& text = log; // `close` may destroy this object.
        close();
        text += "closing";
        co_await NextFrame();
        text += " never";
    }
};

struct TaskTest : SteppedTest
{
    std::string log;
};

TEST_F(TaskTest, GoesOnFromTheMainLoopThroughAllWhoWait)
{
    const TaskSource<int> source;
    const Task<int> task = Double(Double(source.GetTask()));
    EXPECT_TRUE(source.SetResult(5));
    EXPECT_FALSE(source.SetResult(6));
    EXPECT_FALSE(source.SetError(std::make_exception_ptr(IoException())));
    EXPECT_FALSE(task.IsComplete());
    EXPECT_THROW(task.Result(), InvalidOperationException);

    Step();
    EXPECT_EQ(task.Result(), 20);
    EXPECT_EQ(Double(task).Result(), 40); // Awaiting a complete task continues at once.
}

TEST_F(TaskTest, DelaysInLoopTimeAndMovesTheDate)
{
    const DateTime start = DateTime::UtcNow();
    const Task<> task = Delay(TimeSpan::FromSeconds(2));
    Advance(1.9);
    EXPECT_FALSE(task.IsComplete());
    Advance(0.1);
    EXPECT_TRUE(task.IsComplete());
    EXPECT_EQ(DateTime::UtcNow() - start, TimeSpan::FromSeconds(2));
}

TEST_F(TaskTest, ReportsAnErrorOnlyWhenNobodyReceivesIt)
{
    Spawn(Fail("spawned"));
    const Task<> received = Fail("received");
    Wait(received);
    EXPECT_THROW(received.Result(), IoException);
    EXPECT_EQ(TakeReport(), "IoException: spawned");

    Task<std::string> cancelled = TaskSource<std::string>().GetTask();
    Step();
    EXPECT_THROW(cancelled.Result(), CanceledException);
    EXPECT_TRUE(reports.empty());
}

TEST_F(TaskTest, ACoroutineEndsWithItsObject)
{
    auto model = std::make_unique<Model>(log);
    const TaskSource<std::string> answer = model->answer;
    const Task<int> unaffected = Double(TaskSource<int>().GetTask());
    const Task<std::string> task = model->LoadAsync("news");
    model.reset();
    EXPECT_EQ(log, "news reset destroyed");

    answer.SetError(std::make_exception_ptr(IoException("late"))); // not reported, because its only receiver has ended
    Step();
    EXPECT_THROW(task.Result(), CanceledException);
}

TEST_F(TaskTest, ACoroutineThatIsReadyStillEndsWithItsObject)
{
    auto model = std::make_unique<Model>(log);
    Spawn(model->LoadAsync("news"));
    model->answer.SetResult("text");
    model.reset();
    Step();
    EXPECT_EQ(log, "news reset destroyed");
}

TEST_F(TaskTest, ACoroutineMayDestroyItsObject)
{
    for (const bool waitsFirst : {false, true})
    {
        log.clear();
        auto* const model = new Model(log);
        model->close = [model] { delete model; };
        Spawn(model->CloseAsync(waitsFirst));
        Advance(1);
        EXPECT_EQ(log, " destroyedclosing") << waitsFirst;
    }
}

TEST_F(TaskTest, ASharedObjectStaysAliveWhileItsCoroutineRuns)
{
    for (const bool waitsFirst : {false, true})
    {
        log.clear();
        auto model = std::make_shared<Model>(log);
        model->close = [&] { model.reset(); };
        Spawn(model->CloseAsync(waitsFirst));
        Advance(1);
        EXPECT_EQ(log, "closing destroyed") << waitsFirst;
    }
}

TEST_F(TaskTest, TimeoutsAndTokensEndTheWaiting)
{
    const TaskSource<int> silent, answering;
    const CancellationSource cancellation;
    const Task<int> late = WithTimeout(silent.GetTask(), TimeSpan::FromSeconds(10));
    const Task<int> inTime = WithTimeout(answering.GetTask(), TimeSpan::FromSeconds(10));
    const Task<int> cancelled = WithToken(silent.GetTask(), cancellation.Token());
    const Task<int> uncancelled = WithToken(answering.GetTask(), CancellationToken());
    Advance(9);
    answering.SetResult(7);
    cancellation.Cancel();
    Advance(2);
    EXPECT_THROW(late.Result(), TimeoutException);
    EXPECT_EQ(inTime.Result(), 7);
    EXPECT_THROW(cancelled.Result(), CanceledException);
    EXPECT_EQ(uncancelled.Result(), 7);
    EXPECT_TRUE(WithToken(silent.GetTask(), cancellation.Token()).IsComplete());

    silent.SetError(std::make_exception_ptr(IoException("late"))); // ignored, because nobody waits any more
    Step();
}

TEST_F(TaskTest, WhenAllWaitsForAllAndThrowsTheFirstError)
{
    const TaskSource<> last;
    const Task<> failing = WhenAll({Fail("first"), last.GetTask(), Fail("second")});
    Advance(1);
    EXPECT_FALSE(failing.IsComplete());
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
    EXPECT_EQ(TakeReport(), "IoException: second");
}

TEST_F(TaskTest, WorkersCalculateBesideTheMainThread)
{
    const std::thread::id mainThread = std::this_thread::get_id();
    std::vector<Task<std::string>> tasks;
    for (int i = 0; i < 200; ++i)
    {
        tasks.push_back(RunOnWorker(
            [i, mainThread, text = std::string(100, 'x')]
            {
                if (std::this_thread::get_id() == mainThread || i == 150)
                    throw IoException(std::to_string(i));

                return text + std::to_string(i);
            }));
    }
    Step();
    EXPECT_EQ(tasks[199].Result(), std::string(100, 'x') + "199");
    EXPECT_THROW(tasks[150].Result(), IoException);

    const Task<> refused = RunOnWorker([] { Spawn(Fail("")); });
    Wait(refused);
    EXPECT_THROW(refused.Result(), InvalidOperationException); // Coroutines run in the main thread only.
}

TEST_F(TaskTest, LongWorkWaitsForAnotherFrameOnlyWhenThisOneHasNoTimeLeft)
{
    for (const auto& [limit, frames] : {std::pair(FrameTime::Endless, 1), {std::chrono::hours(0), 3}})
    {
        FrameTime::limit = limit;
        const Task<> task = WorkLong();
        for (int frame = 0; frame < frames; ++frame)
        {
            EXPECT_FALSE(task.IsComplete());
            Step();
        }
        EXPECT_TRUE(task.IsComplete());
    }
}

TEST_F(TaskTest, CarriesResultsThatCannotBeCopied)
{
    const Task<std::unique_ptr<int>> task = RunOnWorker([] { return std::make_unique<int>(3); });
    Wait(task);
    EXPECT_EQ(*task.Result(), 3);
}

}
