#include "Tovrask.Bravadon.Data/Avatars/AvatarData.h"

namespace Tovrask::Bravadon::Data
{
RECORD(AvatarData, IAvatarData)

RECORD(AvatarFrameData, IAvatarData)

using IAvatars = Classes<AvatarData, AvatarFrameData>;
RECORD_FAMILY(IAvatarData, Record, IAvatars,
    FIELD(Id),
    FIELD(IsEquipped),
    FIELD(IsNew))
}
