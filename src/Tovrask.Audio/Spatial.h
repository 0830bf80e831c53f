#pragma once

#include "Host/Scene/Geometry.h"

#include <functional>
#include <optional>

namespace Tovrask::Audio
{

struct AudioSourceData;

// Returns the offset from the listener to the object that a sound is attached to. If the object is gone, the function
// returns nothing, and the sound stays at its last position.
using AudioTransform = std::function<std::optional<Host::Vector3>()>;

// How the position of a sound changes the way it is played.
struct Spatial
{
    float volume = 1;
    float pan = 0;
    float pitch = 1;
};

// Both offsets go from the listener to the sound. The first is the current one, the second is `seconds` old.
Spatial GetSpatial(const AudioSourceData& source, Host::Vector3 offset, Host::Vector3 earlierOffset, float seconds);

}
