#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Networking
{

// Three ids of the catalogs.
struct GuildCrestData
{
    std::string FrameId;
    std::string IconId;
    std::string PatternId;
    STRUCT_TYPE

    bool IsEmpty() const; // One of them is blank.
    bool operator==(const GuildCrestData&) const = default;
};

}
