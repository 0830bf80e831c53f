#pragma once

#include "Base/Errors.h"
#include "Base/Event.h"
#include "Base/MainLoop.h"

#include <atomic>
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

namespace Base
{

template<class T = void>
class Task;

namespace Details
{
class Coroutine;
}

// The base of every class with coroutine methods. When the object is destroyed, its coroutines end at the co_await
// where they wait.
// An object in a shared_ptr stays alive while the code of a coroutine runs. A coroutine that waits does not keep the
// object alive. This class already provides shared_from_this().
class TaskOwner : public std::enable_shared_from_this<TaskOwner>
{
public:
    TaskOwner(const TaskOwner&) = delete;
    TaskOwner& operator=(const TaskOwner&) = delete;

protected:
    TaskOwner() = default;
    ~TaskOwner() { EndTasks(); }

    // If the end of a coroutine uses members of a derived class, the destructor of that class must call this first.
    // Otherwise the coroutine ends when those members are already destroyed.
    void EndTasks();

private:
    friend class Details::Coroutine;
    mutable std::vector<Details::Coroutine*> coroutines; // Const methods may be coroutines, too.
};

namespace Details
{

// The state of a task: whether and how it has ended, and which coroutines wait for it.
class TaskState
{
public:
    TaskState() = default;
    TaskState(const TaskState&) = delete;
    ~TaskState(); // Reports an error that nobody received.

    bool IsComplete() const { return isComplete; }
    bool Fail(std::exception_ptr reason); // returns false if the task had ended before

protected:
    void Complete();
    void ThrowError(); // does nothing if the task has succeeded

private:
    friend class Coroutine;

    std::vector<Coroutine*> waiting;
    std::exception_ptr error;
    bool isErrorReceived = false;
    bool isComplete = false;
};

struct Nothing
{
};

template<class T>
class TaskResult : public TaskState
{
public:
    using Value = std::conditional_t<std::is_void_v<T>, Nothing, T>;

    bool Succeed(Value result)
    {
        if (IsComplete())
            return false;

        value.emplace(std::move(result));
        Complete();
        return true;
    }

    Value& Get()
    {
        ThrowError();
        return *value;
    }

private:
    std::optional<Value> value;
};

// The part of a coroutine that the main loop and the owner use. The base of all promises.
class Coroutine
{
public:
    Coroutine(const Coroutine&) = delete;

    // Returns true if co_await need not wait. After the owner was destroyed, this is always false, so that the
    // coroutine ends.
    bool GoesOnAfter(const TaskState& task) const { return task.IsComplete() && !mustEnd; }
    void WaitFor(TaskState& task);

    void MakeReady();
    void Continue();
    void End();

protected:
    Coroutine(std::coroutine_handle<> handle, const TaskOwner* owner);
    ~Coroutine();

private:
    std::coroutine_handle<> handle;
    const TaskOwner* owner;
    std::shared_ptr<const TaskOwner> runningOwner; // keeps the owner alive until the coroutine waits or ends
    TaskState* awaited = nullptr;                  // null while the coroutine runs
    bool mustEnd = false;
};

bool ContinueCoroutines(); // returns false if no coroutine was ready

template<class T>
struct Awaiter
{
    Coroutine& coroutine;
    std::shared_ptr<TaskResult<T>> result;

    bool await_ready() const { return coroutine.GoesOnAfter(*result); }
    void await_suspend(std::coroutine_handle<>) { coroutine.WaitFor(*result); }

    T await_resume()
    {
        auto& value = result->Get();
        if constexpr (std::is_void_v<T>)
            return;
        else if constexpr (std::is_copy_constructible_v<T>)
            return result.use_count() == 1 ? std::move(value) : value; // Other copies of the task may need the value.
        else
            return std::move(value);
    }
};

template<class T>
class PromiseBase : public Coroutine
{
public:
    Task<T> get_return_object() { return Task<T>(result); }
    std::suspend_never initial_suspend() noexcept { return {}; }
    std::suspend_never final_suspend() noexcept { return {}; }
    void unhandled_exception() { result->Fail(std::current_exception()); }

    template<class U>
    Awaiter<U> await_transform(Task<U> task)
    {
        Need(task.result);
        return {*this, std::move(task.result)};
    }

protected:
    using Coroutine::Coroutine;
    ~PromiseBase()
    {
        if (!result->IsComplete())
            result->Fail(std::make_exception_ptr(
                CanceledException("The task was cancelled, because its TaskOwner was destroyed.")));
    }

    std::shared_ptr<TaskResult<T>> result = std::make_shared<TaskResult<T>>();
};

template<class T>
class ReturningPromise : public PromiseBase<T>
{
public:
    void return_value(T value) { this->result->Succeed(std::move(value)); }

protected:
    using PromiseBase<T>::PromiseBase;
};

template<>
class ReturningPromise<void> : public PromiseBase<void>
{
public:
    void return_void() { result->Succeed({}); }

protected:
    using PromiseBase<void>::PromiseBase;
};

template<class T>
constexpr bool IsOwner =
    std::is_convertible_v<std::remove_reference_t<T>*, const TaskOwner*>; // false for an incomplete class

}

// The compiler passes the coroutine's parameters to the constructor. For a method, its object comes first.
template<class T>
class Promise : public Details::ReturningPromise<T>
{
public:
    Promise() : Details::ReturningPromise<T>(Handle(), nullptr) {}

    template<class First, class... Rest>
    explicit Promise(First& first, Rest&...) : Details::ReturningPromise<T>(Handle(), OwnerOf(first))
    {
    }

private:
    std::coroutine_handle<> Handle() { return std::coroutine_handle<Promise>::from_promise(*this); }

    template<class First>
    static const TaskOwner* OwnerOf(First& first)
    {
        if constexpr (Details::IsOwner<First>)
        {
            static_assert(
                requires { first.weak_from_this(); }, "TaskOwner already contains enable_shared_from_this.");
            return &first;
        }
        return nullptr;
    }
};

template<class... Parameters>
constexpr bool AreSafeParameters = true;

template<class First, class... Rest>
constexpr bool AreSafeParameters<First, Rest...> =
    (!std::is_reference_v<First> || Details::IsOwner<First>)&&(!std::is_reference_v<Rest> && ...);

}

template<class T, class... Parameters>
struct std::coroutine_traits<Base::Task<T>, Parameters...>
{
    static_assert(Base::AreSafeParameters<Parameters...>,
        "A coroutine must be a function or a method of a TaskOwner, not a lambda, and take its parameters by value. "
        "References may be invalid when it continues.");
    using promise_type = Base::Promise<T>;
};

namespace Base
{

// A result that may come later. The work starts when the function is called. Copies of a task share the result.
//   const HttpResponse response = co_await http.Send(request);
// If the task is complete, co_await continues at once, otherwise from the main loop.
template<class T>
class [[nodiscard]] Task
{
public:
    Task() = default; // an empty task; awaiting it throws

    bool IsComplete() const { return Need(result).IsComplete(); }

    // Throws the task's error. Also throws if the task is not complete.
    const typename Details::TaskResult<T>::Value& Result() const { return Need(result).Get(); }

private:
    template<class U>
    friend class Details::PromiseBase;
    template<class U>
    friend class TaskSource;

    explicit Task(std::shared_ptr<Details::TaskResult<T>> result) : result(std::move(result)) {}

    std::shared_ptr<Details::TaskResult<T>> result;
};

// For a task that nobody waits for. If it fails, the error is reported.
template<class T>
void Spawn(Task<T>)
{
}

// Ends a task by a call of SetResult, SetError or Cancel, for example in a callback. Only the first call counts.
// If the last copy of the source is destroyed before such a call, the task is cancelled, so that nobody waits forever.
template<class T = void>
class TaskSource
{
public:
    using Value = typename Details::TaskResult<T>::Value;

    Task<T> GetTask() const { return Task<T>(end->result); }

    // These functions return false if the task had ended before.
    bool SetResult(Value value) const { return end->result->Succeed(std::move(value)); }
    bool SetResult() const
        requires std::is_void_v<T>
    {
        return SetResult(Value());
    }
    bool SetError(std::exception_ptr error) const { return end->result->Fail(std::move(error)); }
    bool Cancel() const { return SetError(std::make_exception_ptr(CanceledException("The task was cancelled."))); }

private:
    struct End
    {
        std::shared_ptr<Details::TaskResult<T>> result = std::make_shared<Details::TaskResult<T>>();

        ~End()
        {
            if (!result->IsComplete())
                result->Fail(std::make_exception_ptr(
                    CanceledException("The TaskSource was destroyed before the task had ended.")));
        }
    };

    std::shared_ptr<End> end = std::make_shared<End>();
};

// Returns a task that ends after this time. The main loop measures the time, so the time stands still while the loop is
// stopped.
Task<> Delay(TimeSpan time);

// Returns a task that ends in the next step of the main loop. The loop makes one step in each frame.
inline Task<> NextFrame() { return Delay(TimeSpan()); }

// Shows that a result is no longer needed. A token without a source is never cancelled.
class CancellationToken
{
public:
    void ThrowIfCanceled() const; // may be called in any thread, so that a long calculation can stop
    Subscription OnCanceled(std::function<void()> handler) const; // if already cancelled, calls the handler at once

private:
    friend class CancellationSource;

    struct State
    {
        std::atomic<bool> isCanceled = false;
        Event<> onCanceled;
    };

    std::shared_ptr<State> state;
};

class CancellationSource
{
public:
    CancellationSource();

    const CancellationToken& Token() const { return token; }
    void Cancel() const;

private:
    CancellationToken token;
};

namespace Details
{

// When `task` ends, passes its result or error on to `result`. `limit` is a Timer or a Subscription that may end
// `result` earlier. This coroutine keeps `limit` alive until `task` ends. Only the first end of `result` counts.
template<class T, class Limit>
Task<> PassOn(Task<T> task, TaskSource<T> result, [[maybe_unused]] Limit limit)
{
    try
    {
        if constexpr (std::is_void_v<T>)
        {
            co_await std::move(task);
            result.SetResult();
        }
        else
        {
            result.SetResult(co_await std::move(task));
        }
    }
    catch (...)
    {
        result.SetError(std::current_exception());
    }
}

std::exception_ptr TimeoutError(TimeSpan time);
Task<> RunOnWorker(std::function<void()> function);
void WaitForWorkers(); // waits until every result is posted; for tests and the end of the program

}

// Throws a TimeoutException when the task takes longer. This ends the waiting, not the work.
template<class T>
Task<T> WithTimeout(Task<T> task, TimeSpan time)
{
    const TaskSource<T> result;
    Timer timer = MainLoop::After(time, [=] { result.SetError(Details::TimeoutError(time)); });
    Spawn(Details::PassOn(std::move(task), result, std::move(timer)));
    return result.GetTask();
}

// Throws a CanceledException when the token is cancelled first. This ends the waiting, not the work.
template<class T>
Task<T> WithToken(Task<T> task, CancellationToken token)
{
    const TaskSource<T> result;
    Subscription subscription = token.OnCanceled([=] { result.Cancel(); });
    Spawn(Details::PassOn(std::move(task), result, std::move(subscription)));
    return result.GetTask();
}

// Waits for all tasks. If some have failed, throws the first error in the order of the list.
Task<> WhenAll(std::vector<Task<>> tasks);

// Runs the function on a worker thread. The function must own its data: no other thread may use the data meanwhile.
//   const BattleResult result = co_await RunOnWorker([army] { return Simulate(army); });
template<class Function>
Task<std::invoke_result_t<Function&>> RunOnWorker(Function function)
{
    using Result = std::invoke_result_t<Function&>;
    // The lambdas may refer to local variables: without a TaskOwner, a coroutine always waits until its work is done.
    if constexpr (std::is_void_v<Result>)
    {
        co_await Details::RunOnWorker([&] { function(); });
    }
    else
    {
        std::optional<Result> result;
        co_await Details::RunOnWorker([&] { result.emplace(function()); });
        co_return std::move(*result);
    }
}

}
