#pragma once

#include "Base/Format.h"

namespace Host
{

Base::Culture DeviceCulture(); // the number and date formats and the sort order that are set on the device

std::vector<std::string> CultureNames(); // names of all supported cultures, such as "en-GB", in alphabetical order
Base::Culture CultureOf(const std::string& name);

}
