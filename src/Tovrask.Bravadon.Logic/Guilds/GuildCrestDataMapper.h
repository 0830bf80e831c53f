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

    // If the catalogs lack a part, it keeps its id but looks like the default part. Null becomes the default crest.
    static Data::GuildCrestUiViewData ToUiData(
        const std::optional<Networking::GuildCrestData>& crest, const Config::Catalogs& catalogs);

    // Return all parts that can be chosen. In each element, only the data of this part is filled in.
    static Parts GetPatterns(const Config::Catalogs& catalogs);
    static Parts GetFrames(const Config::Catalogs& catalogs);
    static Parts GetIcons(const Config::Catalogs& catalogs);
};

}
