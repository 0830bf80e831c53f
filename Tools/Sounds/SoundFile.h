#pragma once

#include <string>

namespace Sounds
{

struct Stereo;

// With one channel when both are the same.
std::string WriteFlac(const Stereo& sound);

}
