#include "Tovrask.Bravadon.Data/Avatars/AvatarData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(IAvatarData, Record,
    FIELD(Id),
    FIELD(IsEquipped),
    FIELD(IsNew))

RECORD(AvatarData, IAvatarData)

RECORD(AvatarFrameData, IAvatarData)

}
