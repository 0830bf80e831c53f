#pragma once

#include "Base/Event.h"

#include <any>
#include <cstdint>
#include <memory>

namespace Tovrask::Timers
{

enum class TimerState
{
    Stopped,
    Ticking,
    Paused,
};

// Counts down game time. When the time is over, it calls its listeners, the last added first.
//
// Once started, a timer exists until it has ended, even without any reference to it. If a listener may be destroyed
// earlier, destroy the timer before it, or create the timer with a TimerFactory.
class Timer : public std::enable_shared_from_this<Timer>
{
public:
    static std::shared_ptr<Timer> Create(float durationSeconds); // returns a stopped timer

    const float Duration;
    std::any Data; // free for the creator of the timer
    bool Repeat = false;
    bool AutoDestroy = true;             // destroys the timer after it fired, unless it repeats
    bool ForceCompleteOnDestroy = false; // If true, the timer fires when it is destroyed before its end.
    bool UnscaledDeltaTime = false;      // If true, the timer goes on while the game is paused.

    TimerState State() const { return state; }

    void Start(); // A paused timer continues, a stopped one begins anew.
    void Pause();
    void Resume();
    void Stop();
    void Destroy(); // Stops the timer and removes its listeners. Afterwards, it can be used again.

    // `function` has the timer as its only parameter, or no parameter.
    template<class Function>
    void AddListener(Function function)
    {
        listeners.Add(std::move(function));
    }

    // Throws an ArgumentException if the timer already has this listener.
    template<class Object, class Method>
    void AddListener(Object* object, Method method)
    {
        CheckIsNew(listeners.Contains(object, method));
        listeners.Add(object, method);
    }

    void Fire(); // Calls the listeners now.

private:
    friend class HeartbeatSystem;
    friend class TimerFactory;

    explicit Timer(float durationSeconds) : Duration(durationSeconds), remaining(durationSeconds) {}

    static void CheckIsNew(bool hasListener);
    void Tick(float seconds);
    void End();

    Event<Timer&> listeners;
    float remaining;
    int64_t startFrame = 0;
    TimerState state = TimerState::Stopped;
    bool isMarkedForRemoval = false;
    bool isFiring = false;
};

}
