#pragma once

namespace Host
{
class TimeScale;
}

namespace Tovrask::Bravadon::Logic
{

// How fast time passes for a battle.
class TimeScaleProvider
{
public:
    static TimeScaleProvider Constant() { return TimeScaleProvider(nullptr); } // For battles that nobody watches.
    static TimeScaleProvider Engine();                                         // The game's own time.
    explicit TimeScaleProvider(Host::TimeScale* timeScale) : timeScale(timeScale) {}

    float GetTimeScale() const; // 0 while the game is paused.

    // What holds while nobody slows or pauses the game.
    float GetBaseValue() const;
    void SetTimeScale(float scale) const;

private:
    Host::TimeScale* timeScale; // Null: always 1.
};

}
