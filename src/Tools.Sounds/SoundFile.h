#pragma once

#include <string>

namespace Sounds
{

struct Stereo;

// With one channel when both are the same. A loop is long: as Ogg it needs a quarter of the space and still has no gap.
std::string WriteSound(const Stereo& sound, bool loops);

}
