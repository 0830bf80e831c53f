#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct IAvatarData : Record
{
    std::string Id;
    bool IsEquipped = false;
    bool IsNew = false; // true if the avatar is unlocked, but the player has not seen it yet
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
