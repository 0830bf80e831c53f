#pragma once

#include "Base/Record.h"

namespace Tovrask::Nimbrel
{

// The text of each is the name that the device's crash reporter knows it by.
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
