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

    // Seasons after the authored ones have a number as their name. They repeat the rewards of the authored seasons in
    // turn.
    const SeasonCatalogEntry* GetEntry(std::string_view id) const override;

private:
    Ref<SeasonCatalogEntry> MakeLaterSeason(std::string id) const;

    mutable std::map<std::string, Ref<SeasonCatalogEntry>> laterSeasons;
};

}
