#pragma once

#include "Base/Format.h"

namespace Host
{

Base::Culture DeviceCulture(); // as the player has set up the device

std::vector<std::string> CultureNames(); // "en-GB" and all others that Qt knows, in order
Base::Culture CultureOf(const std::string& name);

}
