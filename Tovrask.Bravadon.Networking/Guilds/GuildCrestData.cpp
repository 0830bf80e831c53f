#include "Tovrask.Bravadon.Networking/Guilds/GuildCrestData.h"

namespace Tovrask::Bravadon::Networking
{
STRUCT(GuildCrestData, FIELD(FrameId, "fI"), FIELD(IconId, "iI"), FIELD(PatternId, "pI"))

bool GuildCrestData::IsEmpty() const
{
    const auto isBlank = [](const std::string& id) { return id.find_first_not_of(" \t\r\n") == std::string::npos; };
    return isBlank(FrameId) || isBlank(IconId) || isBlank(PatternId);
}
}
