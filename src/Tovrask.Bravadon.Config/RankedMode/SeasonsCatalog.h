#pragma once

#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct AvatarCatalogEntry;
struct AvatarFrameCatalogEntry;

// The ids are those of the backend: "Season1" and so on.
struct SeasonCatalogEntry : CatalogEntry
{
    const AvatarCatalogEntry* avatarReward = nullptr;
    const AvatarFrameCatalogEntry* avatarFrameReward = nullptr;
    std::string localizationKey;
    std::vector<std::string> localizationArgs;
    RECORD_TYPE
};

struct SeasonsCatalog : Catalog<SeasonCatalogEntry>
{
    RECORD_TYPE

    // Also returns seasons that are not in the catalog. Their name contains their number, and they repeat the rewards
    // of the catalog's seasons in turn.
    const SeasonCatalogEntry* GetEntry(std::string_view id) const override;

private:
    Ref<SeasonCatalogEntry> MakeLaterSeason(std::string id) const;

    mutable std::map<std::string, Ref<SeasonCatalogEntry>> laterSeasons;
};

}
