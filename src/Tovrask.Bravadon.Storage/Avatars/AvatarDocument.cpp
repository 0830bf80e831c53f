#include "Tovrask.Bravadon.Storage/Avatars/AvatarDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(AvatarDocument, Record,
    FIELD(Id, "id"),
    FIELD(IsEquipped, "iE"),
    FIELD(IsNew, "iN"))

RECORD(AvatarFrameDocument, Record,
    FIELD(Id, "id"),
    FIELD(IsEquipped, "iE"),
    FIELD(IsNew, "iN"))

}
