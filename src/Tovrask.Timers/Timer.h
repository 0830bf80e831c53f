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

// Counts down game time. When the time is over, the listeners are called, beginning with the newest one.
//
// Once started, a timer exists until it has ended, even without any reference to it. If a listener may be destroyed
// earlier, destroy the timer before it, or create the timer with a TimerFactory.
class Timer : public std::enable_shared_from_this<Timer>
{
public:
    static std::shared_ptr<Timer> Create(float durationSeconds); // returns a stopped timer

    const float Duration;
    std::any Data; // data of the timer's creator; the timer does not use it
    bool Repeat = false;
    bool AutoDestroy = true;             // If this is false, the timer repeats, even if Repeat is false.
    bool ForceCompleteOnDestroy = false; // If true, Destroy first calls the listeners.
    bool UnscaledDeltaTime = false;      // If true, the timer goes on while the game is paused.

    TimerState State() const { return state; }

    void Start(); // A paused timer continues. A stopped timer starts from the beginning.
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
