#pragma once

#include "Host/Scene/Geometry.h"

#include <functional>
#include <optional>

namespace Tovrask::Audio
{

struct AudioSourceData;

// From the listener to the object that a sound is attached to. Nothing when it has ended: the sound stays where it was.
using AudioTransform = std::function<std::optional<Host::Vector3>()>;

// What its place makes of a sound.
struct Spatial
{
    float volume = 1;
    float pan = 0;
    float pitch = 1;
};

// Both offsets lead from the listener to the sound: now, and so many seconds ago.
Spatial GetSpatial(const AudioSourceData& source, Host::Vector3 offset, Host::Vector3 earlierOffset, float seconds);

}
