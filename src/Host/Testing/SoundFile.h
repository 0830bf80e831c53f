#pragma once

#include <span>
#include <string>

namespace Host::Testing
{

// A sound file of one channel with these samples, from -1 to 1, 48000 a second.
std::string SoundFile(std::span<const float> samples);

}
