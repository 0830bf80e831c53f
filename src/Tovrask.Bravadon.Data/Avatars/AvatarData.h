#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct IAvatarData : Record
{
    std::string Id;
    bool IsEquipped = false;
    bool IsNew = false; // Unlocked and not yet seen.
    RECORD_TYPE
};

struct AvatarData : IAvatarData
{
    RECORD_TYPE
};

struct AvatarFrameData : IAvatarData
{
    RECORD_TYPE
};

}
