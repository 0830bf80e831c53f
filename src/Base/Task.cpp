#include "Base/Task.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace Base
{

namespace
{

// Never destroyed, because tasks that are left at the end of the program may still use it.
std::deque<Details::Coroutine*>& ReadyCoroutines()
{
    static auto& ready = *new std::deque<Details::Coroutine*>;
    return ready;
}

// If a running coroutine holds the last reference to its owner, the main loop destroys the owner later. Without this
// delay, the owner would be destroyed while its own code runs.
void ReleaseLater(std::shared_ptr<const TaskOwner> owner)
{
    if (owner.use_count() == 1)
        MainLoop::Post([owner = std::move(owner)] {});
}

struct Job
{
    std::function<void()> function;
    TaskSource<> source;
    std::exception_ptr error;
};

// Two threads that run plain functions. The tasks that wait for these functions end in the main thread.
class Workers
{
public:
    ~Workers()
    {
        {
            const std::lock_guard lock(mutex);
            isEnding = true;
        }
        wakeUp.notify_all();
        for (std::thread& thread : threads)
            thread.join();
    }

    void Add(std::shared_ptr<Job> job)
    {
        {
            const std::lock_guard lock(mutex);
            jobs.push_back(std::move(job));
            ++unfinished;
            if (threads.size() < MostThreads)
                threads.emplace_back([this] { Run(); });
        }
        wakeUp.notify_all();
    }

    void WaitUntilIdle()
    {
        std::unique_lock lock(mutex);
        wakeUp.wait(lock, [this] { return unfinished == 0; });
    }

private:
    static constexpr size_t MostThreads = 2;

    void Run()
    {
        std::unique_lock lock(mutex);
        while (true)
        {
            wakeUp.wait(lock, [this] { return isEnding || !jobs.empty(); });
            if (isEnding)
                return; // The program ends, so the results of the remaining jobs are not needed.

            std::shared_ptr<Job> job = std::move(jobs.front());
            jobs.pop_front();
            lock.unlock();
            Finish(std::move(job));
            lock.lock();
            --unfinished;
            wakeUp.notify_all(); // WaitUntilIdle waits until `unfinished` is 0.
        }
    }

    static void Finish(std::shared_ptr<Job> job)
    {
        try
        {
            job->function();
        }
        catch (...)
        {
            job->error = std::current_exception();
        }
        // Only the main thread may use and destroy a task. So the job, which holds the task's source, is moved into
        // this call.
        MainLoop::Post(
            [job = std::move(job)]
            {
                if (job->error)
                    job->source.SetError(job->error);
                else
                    job->source.SetResult();
            });
    }

    std::mutex mutex;
    std::condition_variable wakeUp;
    std::deque<std::shared_ptr<Job>> jobs;
    int unfinished = 0;
    bool isEnding = false;
    std::vector<std::thread> threads;
};

Workers& WorkerPool()
{
    static Workers workers;
    return workers;
}

}

void TaskOwner::EndTasks()
{
    while (!coroutines.empty())
    {
        Details::Coroutine* const last = coroutines.back();
        coroutines.pop_back();
        last->End();
    }
}

namespace Details
{

TaskState::~TaskState()
{
    if (error && !isErrorReceived)
        Report(error);
}

bool TaskState::Fail(std::exception_ptr reason)
{
    if (isComplete)
        return false;

    error = std::move(reason);
    Complete();
    return true;
}

void TaskState::Complete()
{
    isComplete = true;
    for (Coroutine* coroutine : std::exchange(waiting, {}))
        coroutine->MakeReady();
}

void TaskState::ThrowError()
{
    if (!isComplete)
        throw InvalidOperationException("The task is not complete.");
    if (!error)
        return;

    isErrorReceived = true;
    std::rethrow_exception(error);
}

Coroutine::Coroutine(std::coroutine_handle<> handle, const TaskOwner* owner) : handle(handle), owner(owner)
{
    if (!MainLoop::IsMainThread())
        throw InvalidOperationException("Coroutines run in the main thread only. Give workers a plain function.");
    if (!owner)
        return;

    owner->coroutines.push_back(this);
    runningOwner = owner->weak_from_this().lock(); // The owner must exist while the code of the coroutine runs.
}

Coroutine::~Coroutine()
{
    if (owner)
        std::erase(owner->coroutines, this);

    ReleaseLater(std::move(runningOwner)); // later, because a method of the owner may still be running
}

void Coroutine::WaitFor(TaskState& task)
{
    awaited = &task;
    if (mustEnd)
        MakeReady(); // The owner was destroyed, so Continue will destroy the coroutine instead of resuming it.
    else
        task.waiting.push_back(this);

    ReleaseLater(std::move(runningOwner)); // A coroutine that waits does not keep its owner alive.
}

void Coroutine::MakeReady() { ReadyCoroutines().push_back(this); }

void Coroutine::Continue()
{
    if (mustEnd)
        return handle.destroy();

    // The code of the coroutine uses its owner, so the owner must not be destroyed while this code runs.
    const std::shared_ptr<const TaskOwner> keptOwner = owner ? owner->weak_from_this().lock() : nullptr;
    awaited = nullptr;
    handle.resume(); // Afterwards this object may be gone.
}

void Coroutine::End()
{
    owner = nullptr;
    mustEnd = true;
    if (!awaited)
        return; // The coroutine is running and may be destroying its owner, so it ends at its next co_await.

    // If the awaited task fails later, its error is not reported, because the coroutine that would receive it ends on
    // purpose.
    awaited->isErrorReceived = true;
    std::erase(awaited->waiting, this);
    std::erase(ReadyCoroutines(), this);
    handle.destroy();
}

bool ContinueCoroutines()
{
    std::deque<Coroutine*>& ready = ReadyCoroutines();
    const bool hasAny = !ready.empty();
    while (!ready.empty())
    {
        Coroutine* const next = ready.front();
        ready.pop_front();
        next->Continue();
    }
    return hasAny;
}

std::exception_ptr TimeoutError(TimeSpan time)
{
    return std::make_exception_ptr(TimeoutException("No answer after " + time.ToText() + "."));
}

Task<> RunOnWorker(std::function<void()> function)
{
    const auto job = std::make_shared<Job>();
    job->function = std::move(function);
    Task<> task = job->source.GetTask();
    WorkerPool().Add(job);
    return task;
}

void WaitForWorkers() { WorkerPool().WaitUntilIdle(); }

}

Task<> Delay(TimeSpan time)
{
    const TaskSource<> source;
    MainLoop::After(time, [source] { source.SetResult(); }).Detach();
    return source.GetTask();
}

Task<> WhenAll(std::vector<Task<>> tasks)
{
    FirstError errors;
    for (Task<>& task : tasks)
    {
        try
        {
            co_await std::move(task);
        }
        catch (...)
        {
            errors.Add(std::current_exception());
        }
    }
    errors.Rethrow();
}

CancellationSource::CancellationSource() { token.state = std::make_shared<CancellationToken::State>(); }

void CancellationSource::Cancel() const
{
    if (!token.state->isCanceled.exchange(true))
        token.state->onCanceled.Raise();
}

void CancellationToken::ThrowIfCanceled() const
{
    if (state && state->isCanceled)
        throw CanceledException("The operation was cancelled.");
}

Subscription CancellationToken::OnCanceled(std::function<void()> handler) const
{
    if (!state)
        return {}; // A token without a source is never cancelled.
    if (!state->isCanceled)
        return state->onCanceled.Subscribe(std::move(handler));

    handler();
    return {};
}

}
