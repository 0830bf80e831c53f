#pragma once

#include "Base/Json.h"

namespace Tovrask::Plinthor
{

// How the SDK's records are stored, and exchanged with the backend and the device. Analytics events have a format of
// their own.
inline const JsonFormat PlinthorJson{.binaryTimes = true};

}
