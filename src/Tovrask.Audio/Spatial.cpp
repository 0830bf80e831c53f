#include "Tovrask.Audio/Spatial.h"

#include "Tovrask.Audio/AudioEventData.h"

#include <cmath>

namespace Tovrask::Audio
{

namespace
{

constexpr float SpeedOfSound = 340; // in metres per second; a tile counts as a metre

float Length(Host::Vector3 vector) { return std::hypot(vector.x, vector.y, vector.z); }

float VolumeAt(const AudioSourceData& source, float distance)
{
    distance = std::min(distance, source.maxDistance);
    if (distance <= source.minDistance)
        return 1;

    return source.rolloffMode == AudioRolloffMode::Linear
               ? (source.maxDistance - distance) / (source.maxDistance - source.minDistance)
               : source.minDistance / distance;
}

}

Spatial GetSpatial(const AudioSourceData& source, Host::Vector3 offset, Host::Vector3 earlierOffset, float seconds)
{
    const float distance = Length(offset);
    const float side = distance > 0 ? offset.x / distance * (1 - source.spread / 180) : 0;
    const float speedAway = seconds > 0 ? source.dopplerLevel * (distance - Length(earlierOffset)) / seconds : 0;
    // Without the limit, a sound that jumps towards the listener could get an infinite or negative pitch.
    const float pitch = SpeedOfSound / (SpeedOfSound + std::max(speedAway, -SpeedOfSound / 2));
    return {
        .volume = std::lerp(1.0f, VolumeAt(source, distance), source.spatialBlend),
        .pan = std::lerp(source.panStereo, side, source.spatialBlend),
        .pitch = std::lerp(1.0f, pitch, source.spatialBlend),
    };
}

}
