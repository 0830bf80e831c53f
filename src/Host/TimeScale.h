#pragma once

#include <memory>
#include <vector>

namespace Host
{

// Replaces the base value of a TimeScale while this object exists, for example for a pause or slow motion.
class TimeScaleOverride
{
public:
    TimeScaleOverride() = default; // overrides nothing

    void Set(float scale);
    void End() { scale.reset(); }

private:
    friend class TimeScale;
    std::shared_ptr<float> scale;
};

// How fast game time passes. This is the base value, unless an override replaces it for a while.
class TimeScale
{
public:
    float Effective() const; // the newest override, else the base value; 0 while paused
    float BaseValue() const { return baseValue; }
    void SetBaseValue(float scale);

    // To pause the game: pause = frames.Scale().Override(0);
    [[nodiscard]] TimeScaleOverride Override(float scale);

private:
    float baseValue = 1;
    std::vector<std::weak_ptr<float>> overrides; // oldest first
};

}
