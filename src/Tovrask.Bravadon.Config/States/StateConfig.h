#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{

// The settings of a screen that authors can change, such as texts, tooltips, currencies and numbers.
struct StateConfig : Record
{
    RECORD_TYPE

protected:
    StateConfig() = default;
};

}
