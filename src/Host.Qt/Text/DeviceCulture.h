#pragma once

#include "Base/Format.h"

namespace Host
{

Base::Culture DeviceCulture(); // as the player has set up the device

std::vector<std::string> CultureNames(); // all that Qt supports, such as "en-GB", in alphabetical order
Base::Culture CultureOf(const std::string& name);

}
