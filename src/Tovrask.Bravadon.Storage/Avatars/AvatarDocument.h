#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct AvatarDocument : Record
{
    std::string Id;
    bool IsEquipped = false;
    bool IsNew = false;
    RECORD_TYPE
};

struct AvatarFrameDocument : Record
{
    std::string Id;
    bool IsEquipped = false;
    bool IsNew = false;
    RECORD_TYPE
};

}
