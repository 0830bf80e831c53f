#pragma once

#include "Base/Json.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// How the game's server writes and reads.
inline const JsonFormat BackendJson{.enumTexts = true, .skipNulls = true};

}
