#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"

namespace Tovrask::Bravadon::Config
{
RECORD(AvatarCatalogEntry, CatalogEntry,
    FIELD(icon),
    FIELD(showLocked))

RECORD(AvatarsCatalog, Record,
    FIELD(entries))

RECORD(AvatarFrameCatalogEntry, CatalogEntry,
    FIELD(frame),
    FIELD(showLocked))

RECORD(AvatarFramesCatalog, Record,
    FIELD(entries))
}
