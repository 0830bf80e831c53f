#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct AvatarCatalogEntry : CatalogEntry
{
    AssetReference icon;
    bool showLocked = true; // If true, the avatar is also listed before it is unlocked.
    AssetReference avatarMaterial;
    RECORD_TYPE
};

struct AvatarsCatalog : Catalog<AvatarCatalogEntry>
{
    RECORD_TYPE
};

struct AvatarFrameCatalogEntry : CatalogEntry
{
    AssetReference frame;
    bool showLocked = false;
    AssetReference frameMaterial;
    RECORD_TYPE
};

struct AvatarFramesCatalog : Catalog<AvatarFrameCatalogEntry>
{
    RECORD_TYPE
};

}
