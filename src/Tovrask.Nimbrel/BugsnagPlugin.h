#pragma once

#include "Base/Record.h"

namespace Tovrask::Nimbrel
{

enum class BreadcrumbType
{
    Manual,
    Error,
    Log,
    Navigation,
    Process,
    Request,
    State,
    User,
};
ENUM_TYPE(BreadcrumbType)

}
