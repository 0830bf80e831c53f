#pragma once

#include "Base/Json.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// The JSON format of the game's server.
inline const JsonFormat BackendJson{.enumTexts = true, .skipNulls = true};

}
