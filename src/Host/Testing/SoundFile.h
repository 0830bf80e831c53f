#pragma once

#include <span>
#include <string>

namespace Host::Testing
{

// Returns a sound file with one channel and these samples. They go from -1 to 1, with 48000 samples a second.
std::string SoundFile(std::span<const float> samples);

}
