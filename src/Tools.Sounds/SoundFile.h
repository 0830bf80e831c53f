#pragma once

#include <string>

namespace Sounds
{

struct Stereo;

// If both channels are equal, only one is written. Loops are long, so they are written as Ogg, which needs only a
// quarter of the space. They still repeat without a gap.
std::string WriteSound(const Stereo& sound, bool loops);

}
