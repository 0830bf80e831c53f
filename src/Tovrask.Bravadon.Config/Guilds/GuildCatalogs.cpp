#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"

namespace Tovrask::Bravadon::Config
{

RECORD(GuildRoleCatalogEntry, CatalogEntry,
    FIELD(titleLocalizationKey),
    FIELD(chatPromotedLocalizationKey),
    FIELD(guildLegalComplianceViewConfig),
    FIELD(guildLeavePopupTitleLocalizationkey),
    FIELD(guildLeavePopupMessageLocalizationkey),
    FIELD(guildLeavePopupConfirmationBtnLocalizationkey))

RECORD(GuildRolesCatalog, Record,
    FIELD(entries),
    FIELD(generalCatalogEntry),
    FIELD(soldierCatalogEntry))

RECORD(GuildCrestIconCatalog, Record,
    FIELD(entries))

RECORD(GuildCrestPatternCatalogEntry, CatalogEntry,
    FIELD(colors),
    FIELD(sprite))

RECORD(GuildCrestPatternCatalog, Record,
    FIELD(entries))

RECORD(GuildCrestFrameCatalogEntry, CatalogEntry,
    FIELD(frame),
    FIELD(mask))

RECORD(GuildCrestFrameCatalog, Record,
    FIELD(entries))

}
