#pragma once

#include <span>
#include <string>

namespace Host::Testing
{

// Returns a WAV file with one channel and 48000 samples a second. The samples go from -1 to 1.
std::string SoundFile(std::span<const float> samples);

}
