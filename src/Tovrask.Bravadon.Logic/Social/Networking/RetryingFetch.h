#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/PacedCall.h"

namespace Tovrask::Bravadon::Logic
{

// Repeats an attempt until it succeeds, with pauses of 200 ms, 400 ms, 800 ms and so on. Only one attempt runs at a
// time. Each call of Start or Repeat ends the current pause, and the pauses begin at 200 ms again.
class RetryingFetch : public TaskOwner
{
public:
    // An attempt sends a request, stores the answer and returns true if it is done. An exception is reported and counts
    // as done.
    explicit RetryingFetch(std::function<Task<bool>()> attempt) : attempt(std::move(attempt)) {}
    ~RetryingFetch() { EndTasks(); }

    void Start();  // Starts an attempt, unless one is already running.
    void Repeat(); // Called when the data has changed. If an attempt is already running, another attempt follows.

    // Like Repeat, but for messages that other players can cause again and again. After ten calls in a row, there is at
    // most one attempt in three seconds.
    void RepeatInTurn() { turns.Request(); }

    // Like Repeat and RepeatInTurn, but the returned tasks wait for an attempt that starts after the call.
    Task<> RepeatUntilDone();
    Task<> RepeatOnce(); // ends even if the attempt fails
    Task<> RepeatInTurnUntilDone();

private:
    struct Waiter
    {
        TaskSource<> end;
        bool needsSuccess;
    };

    Task<> WaitForNextAttempt(bool needsSuccess); // If needsSuccess is true, waits until an attempt succeeds.
    Task<> Attempt();
    void EndWaiting(const std::vector<Waiter>& served, bool isDone);
    void ScheduleAttempt(TimeSpan delay);

    const std::function<Task<bool>()> attempt;
    std::vector<Waiter> waiters; // tasks that wait for the next attempt
    TimeSpan pause;
    Timer nextAttempt;
    PacedCall turns{TimeSpan::FromSeconds(3), [this] { Repeat(); }, 10};
    bool isAsking = false;
    bool isOutdated = false;
};

}
