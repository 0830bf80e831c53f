#include "Tovrask.Bravadon.Networking/Guilds/GuildCrestData.h"

#include "Base/Unicode.h"

namespace Tovrask::Bravadon::Networking
{

STRUCT(GuildCrestData, FIELD(FrameId, "fI"), FIELD(IconId, "iI"), FIELD(PatternId, "pI"))

bool GuildCrestData::IsEmpty() const { return IsBlank(FrameId) || IsBlank(IconId) || IsBlank(PatternId); }

}
