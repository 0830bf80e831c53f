#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct Vector2
{
    float x = 0;
    float y = 0;
    STRUCT_TYPE
};

}
