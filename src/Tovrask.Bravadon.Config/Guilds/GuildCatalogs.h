#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.Bravadon.Config/Catalogs/SpriteCatalogs.h"

namespace Tovrask::Bravadon::Config
{

// A role that a member of a guild can have. The ids come from the guild backend.
struct GuildRoleCatalogEntry : CatalogEntry
{
    std::string titleLocalizationKey;
    std::string chatPromotedLocalizationKey;
    AssetReference guildLegalComplianceViewConfig;
    std::string guildLeavePopupTitleLocalizationkey;
    std::string guildLeavePopupMessageLocalizationkey;
    std::string guildLeavePopupConfirmationBtnLocalizationkey;
    RECORD_TYPE
};

struct GuildRolesCatalog : Catalog<GuildRoleCatalogEntry>
{
    const GuildRoleCatalogEntry* generalCatalogEntry = nullptr; // the role of the member who leads the guild
    const GuildRoleCatalogEntry* soldierCatalogEntry = nullptr;
    RECORD_TYPE
};

struct GuildCrestIconCatalog : Catalog<SpriteCatalogEntry>
{
    RECORD_TYPE
};

struct GuildCrestPatternCatalogEntry : CatalogEntry
{
    // four colours: top and bottom of the background, then top and bottom of the figure on it
    std::vector<Host::Color> colors;
    AssetReference sprite;
    RECORD_TYPE
};

struct GuildCrestPatternCatalog : Catalog<GuildCrestPatternCatalogEntry>
{
    RECORD_TYPE
};

struct GuildCrestFrameCatalogEntry : CatalogEntry
{
    AssetReference frame;
    AssetReference mask; // Clips the pattern inside the frame.
    RECORD_TYPE
};

struct GuildCrestFrameCatalog : Catalog<GuildCrestFrameCatalogEntry>
{
    RECORD_TYPE
};

}
