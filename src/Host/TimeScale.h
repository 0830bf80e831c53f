#pragma once

#include <memory>
#include <vector>

namespace Host
{

// Covers the base value for as long as it lives: a pause, a slow motion.
class TimeScaleOverride
{
public:
    TimeScaleOverride() = default; // covers nothing

    void Set(float scale);
    void End() { scale.reset(); }

private:
    friend class TimeScale;
    std::shared_ptr<float> scale;
};

// How fast game time passes: at the base value, unless somebody covers it for a while.
class TimeScale
{
public:
    float Effective() const; // the newest override, else the base value; 0 while paused
    float BaseValue() const { return baseValue; }
    void SetBaseValue(float scale);

    // pause = frames.Scale().Override(0);
    [[nodiscard]] TimeScaleOverride Override(float scale);

private:
    float baseValue = 1;
    std::vector<std::weak_ptr<float>> overrides; // oldest first
};

}
