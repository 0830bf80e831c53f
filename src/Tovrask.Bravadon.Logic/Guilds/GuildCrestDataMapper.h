#pragma once

#include "Tovrask.Bravadon.Data/Guilds/GuildCellViewData.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildCrestData.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

struct GuildCrestDataMapper
{
    using Parts = std::vector<Data::GuildCrestUiViewData>;

    static Networking::GuildCrestData GetDefaults(const Config::Catalogs& catalogs);

    // If a part of the crest is missing in the catalogs, the default part is shown, but the id is kept. Null returns
    // the default crest.
    static Data::GuildCrestUiViewData ToUiData(
        const std::optional<Networking::GuildCrestData>& crest, const Config::Catalogs& catalogs);

    // Return all patterns, frames or icons that can be chosen. Each element describes only this one part of a crest,
    // and its other fields are empty.
    static Parts GetPatterns(const Config::Catalogs& catalogs);
    static Parts GetFrames(const Config::Catalogs& catalogs);
    static Parts GetIcons(const Config::Catalogs& catalogs);
};

}
