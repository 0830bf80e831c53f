#include "Tovrask.Bravadon.Logic/Guilds/GuildCrestDataMapper.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"

namespace Tovrask::Bravadon::Logic
{

Networking::GuildCrestData GuildCrestDataMapper::GetDefaults(const Config::Catalogs& catalogs)
{
    return {
        .FrameId = catalogs.GuildCrestFrameCatalog->GetEntryAt(0)->id,
        .IconId = catalogs.GuildCrestIconCatalog->GetEntryAt(0)->id,
        .PatternId = catalogs.GuildCrestPatternCatalog->GetEntryAt(0)->id,
    };
}

Data::GuildCrestUiViewData GuildCrestDataMapper::ToUiData(
    const std::optional<Networking::GuildCrestData>& crest, const Config::Catalogs& catalogs)
{
    const Networking::GuildCrestData ids = crest ? *crest : GetDefaults(catalogs);
    const auto& pattern = *catalogs.GuildCrestPatternCatalog->GetEntryOrFirst(ids.PatternId);
    const auto& frame = *catalogs.GuildCrestFrameCatalog->GetEntryOrFirst(ids.FrameId);
    return {
        .PatternId = ids.PatternId,
        .FrameId = ids.FrameId,
        .IconId = ids.IconId,
        .Pattern = pattern.sprite,
        .PatternColors = pattern.colors,
        .Frame = frame.frame,
        .Mask = frame.mask,
        .Icon = catalogs.GuildCrestIconCatalog->GetEntryOrFirst(ids.IconId)->sprite,
    };
}

GuildCrestDataMapper::Parts GuildCrestDataMapper::GetPatterns(const Config::Catalogs& catalogs)
{
    Parts parts;
    for (const auto* entry : catalogs.GuildCrestPatternCatalog->GetAllEntries())
        parts.push_back({.PatternId = entry->id, .Pattern = entry->sprite, .PatternColors = entry->colors});
    return parts;
}

GuildCrestDataMapper::Parts GuildCrestDataMapper::GetFrames(const Config::Catalogs& catalogs)
{
    Parts parts;
    for (const auto* entry : catalogs.GuildCrestFrameCatalog->GetAllEntries())
        parts.push_back({.FrameId = entry->id, .Frame = entry->frame, .Mask = entry->mask});
    return parts;
}

GuildCrestDataMapper::Parts GuildCrestDataMapper::GetIcons(const Config::Catalogs& catalogs)
{
    Parts parts;
    for (const auto* entry : catalogs.GuildCrestIconCatalog->GetAllEntries())
        parts.push_back({.IconId = entry->id, .Icon = entry->sprite});
    return parts;
}

}
