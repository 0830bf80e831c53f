#pragma once

#include "Base/Format.h"

namespace Host
{

Base::Culture DeviceCulture(); // the language and formats that are set on the device

std::vector<std::string> CultureNames(); // all that Qt supports, such as "en-GB", in alphabetical order
Base::Culture CultureOf(const std::string& name);

}
