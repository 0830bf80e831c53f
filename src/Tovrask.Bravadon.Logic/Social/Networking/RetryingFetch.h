#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/PacedCall.h"

namespace Tovrask::Bravadon::Logic
{

// Makes attempts until one succeeds, with pauses of 200 ms, 400 ms, 800 ms and so on. One runs at a time, and every
// new request ends the pause and lets the next ones begin at 200 ms again.
class RetryingFetch : public TaskOwner
{
public:
    // An attempt asks, keeps the answer and says whether it is done. An error is reported and counts as done.
    explicit RetryingFetch(std::function<Task<bool>()> attempt) : attempt(std::move(attempt)) {}
    ~RetryingFetch() { EndTasks(); }

    void Join();   // An attempt that is under way will do.
    void Repeat(); // Something has changed: an attempt that is under way is followed by another.

    // As Repeat, when others say so. Strangers can do that without end, so after a few in a row it waits.
    void RepeatInTurn() { turns.Request(); }

    // As Repeat, and waits for an attempt that begins from now on.
    Task<> RepeatUntilDone();
    Task<> RepeatOnce(); // also if it fails
    Task<> RepeatInTurnUntilDone();

private:
    struct Waiter
    {
        TaskSource<> end;
        bool needsSuccess;
    };

    Task<> NextAttempt(bool needsSuccess);
    Task<> Attempt();

    const std::function<Task<bool>()> attempt;
    std::vector<Waiter> waiters; // for the next attempt
    TimeSpan pause;
    Timer nextAttempt;
    PacedCall turns{TimeSpan::FromSeconds(3), [this] { Repeat(); }, 10};
    bool isAsking = false;
    bool isOutdated = false;
};

}
