#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{

// What authors set for a screen: texts, tooltips, currencies, numbers.
struct StateConfig : Record
{
    RECORD_TYPE

protected:
    StateConfig() = default;
};

}
