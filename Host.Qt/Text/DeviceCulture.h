#pragma once

#include "Base/Format.h"

namespace Host
{

Base::Culture DeviceCulture(); // as the player has set up the device

}
