#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Networking
{

// The catalog ids of a crest's three parts.
struct GuildCrestData
{
    std::string FrameId;
    std::string IconId;
    std::string PatternId;
    STRUCT_TYPE

    bool IsEmpty() const; // true if at least one id is blank
    bool operator==(const GuildCrestData&) const = default;
};

}
