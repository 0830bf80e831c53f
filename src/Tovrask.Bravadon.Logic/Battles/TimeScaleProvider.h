#pragma once

namespace Host
{
class TimeScale;
}

namespace Tovrask::Bravadon::Logic
{

// The speed at which time passes in a battle.
class TimeScaleProvider
{
public:
    static TimeScaleProvider Constant() { return TimeScaleProvider(nullptr); } // For battles that nobody watches.
    static TimeScaleProvider Engine();                                         // the time scale of the game
    explicit TimeScaleProvider(Host::TimeScale* timeScale) : timeScale(timeScale) {}

    float GetTimeScale() const; // 0 while the game is paused.

    // The time scale without any pause or slow motion.
    float GetBaseValue() const;
    void SetTimeScale(float scale) const;

private:
    Host::TimeScale* timeScale; // null for a constant scale of 1
};

}
