#include "Tovrask.Bravadon.Logic/Social/Networking/RetryingFetch.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr auto FirstPause = TimeSpan::FromMilliseconds(200);
constexpr auto LongestPause = TimeSpan::FromDays(30); // only prevents an overflow

}

// Starts an attempt, unless an attempt is already running.
void RetryingFetch::Join()
{
    pause = FirstPause;
    if (!isAsking)
        Spawn(Attempt());
}

void RetryingFetch::Repeat()
{
    isOutdated = true;
    Join();
}

Task<> RetryingFetch::RepeatUntilDone()
{
    Task<> done = NextAttempt(/*needsSuccess=*/true);
    Repeat();
    return done;
}

Task<> RetryingFetch::RepeatOnce()
{
    Task<> tried = NextAttempt(/*needsSuccess=*/false);
    Repeat();
    return tried;
}

Task<> RetryingFetch::RepeatInTurnUntilDone()
{
    Task<> done = NextAttempt(/*needsSuccess=*/true);
    RepeatInTurn();
    return done;
}

Task<> RetryingFetch::NextAttempt(bool needsSuccess)
{
    const TaskSource<> end;
    waiters.push_back({end, needsSuccess});
    return end.GetTask();
}

Task<> RetryingFetch::Attempt()
{
    nextAttempt.End();
    isOutdated = false; // Becomes true if the data changes during the attempt.
    isAsking = true;
    const Finally end([this] { isAsking = false; });
    const std::vector<Waiter> served = std::exchange(waiters, {});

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
    for (const Waiter& waiter : served)
    {
        if (isDone || !waiter.needsSuccess)
            waiter.end.SetResult();
        else
            waiters.push_back(waiter);
    }
    if (isDone && !isOutdated)
        co_return;

    // Outdated data is requested again at once. After a failure, there is a pause.
    nextAttempt = MainLoop::After(isDone ? TimeSpan() : pause, [this] { Spawn(Attempt()); });
    if (!isDone)
        pause = std::min(pause + pause, LongestPause);
}

}
