#include "Tovrask.Bravadon.Logic/Social/Networking/RetryingFetch.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr auto FirstPause = TimeSpan::FromMilliseconds(200);
constexpr auto LongestPause = TimeSpan::FromDays(30); // only prevents an overflow

}

// Starts an attempt, unless an attempt is already running.
void RetryingFetch::Start()
{
    pause = FirstPause;
    if (!isAsking)
        Spawn(Attempt());
}

void RetryingFetch::Repeat()
{
    isOutdated = true; // An attempt that is already running may return the old data.
    Start();
}

Task<> RetryingFetch::RepeatUntilDone()
{
    Task<> done = WaitForNextAttempt(/*needsSuccess=*/true); // comes first, because Repeat may start the attempt
    Repeat();
    return done;
}

Task<> RetryingFetch::RepeatOnce()
{
    Task<> tried = WaitForNextAttempt(/*needsSuccess=*/false); // comes first, because Repeat may start the attempt
    Repeat();
    return tried;
}

Task<> RetryingFetch::RepeatInTurnUntilDone()
{
    Task<> done = WaitForNextAttempt(/*needsSuccess=*/true); // comes first, because RepeatInTurn may start the attempt
    RepeatInTurn();
    return done;
}

Task<> RetryingFetch::WaitForNextAttempt(bool needsSuccess)
{
    const TaskSource<> end;
    waiters.push_back({.end = end, .needsSuccess = needsSuccess});
    return end.GetTask();
}

Task<> RetryingFetch::Attempt()
{
    nextAttempt.End();
    isOutdated = false; // Becomes true if the data changes during the attempt.
    isAsking = true;
    const Finally end([this] { isAsking = false; });
    const std::vector<Waiter> served = std::exchange(waiters, {}); // Later waiters need a later attempt.

    bool isDone = false;
    try
    {
        isDone = co_await attempt();
    }
    catch (const CanceledException&)
    {
        co_return; // The owner or the network has been destroyed.
    }
    catch (...)
    {
        Report(std::current_exception());
        isDone = true; // This is no network failure, so another attempt would hardly help.
    }
    EndWaiting(served, isDone);

    if (!isDone)
    {
        ScheduleAttempt(pause);
        pause = std::min(pause + pause, LongestPause);
    }
    else if (isOutdated)
        ScheduleAttempt(/*delay=*/TimeSpan());
}

void RetryingFetch::EndWaiting(const std::vector<Waiter>& served, bool isDone)
{
    for (const Waiter& waiter : served)
    {
        if (isDone || !waiter.needsSuccess)
            waiter.end.SetResult();
        else
            waiters.push_back(waiter);
    }
}

void RetryingFetch::ScheduleAttempt(TimeSpan delay)
{
    nextAttempt = MainLoop::After(delay, [this] { Spawn(Attempt()); });
}

}
