#pragma once

#include "Base/Json.h"

namespace Tovrask::Plinthor
{

// How the SDK's records are stored, and exchanged with the backend and the device.
inline const JsonFormat PlinthorJson{.binaryTimes = true};

}
