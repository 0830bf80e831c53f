#pragma once

#include "Base/Json.h"

namespace Tovrask::Plinthor
{

// The JSON format of the SDK's records, both for storing them and for exchanging them with the backend and the device.
// Analytics events have a format of their own.
inline const JsonFormat PlinthorJson{.binaryTimes = true};

}
