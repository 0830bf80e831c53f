#pragma once

#include <string>

namespace Sounds
{

struct Stereo;

// Writes only one channel if both are the same. Loops are long, so they are written as Ogg. This needs a quarter of the
// space, and still leaves no gap.
std::string WriteSound(const Stereo& sound, bool loops);

}
