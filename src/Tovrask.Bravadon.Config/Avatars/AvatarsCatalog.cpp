#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(AvatarCatalogEntry, CatalogEntry,
    FIELD(icon),
    FIELD(showLocked),
    FIELD(avatarMaterial))

RECORD(AvatarsCatalog, Record,
    FIELD(entries))

RECORD(AvatarFrameCatalogEntry, CatalogEntry,
    FIELD(frame),
    FIELD(showLocked),
    FIELD(frameMaterial))

RECORD(AvatarFramesCatalog, Record,
    FIELD(entries))

}
