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

    // A part that the catalogs lack keeps its id and looks like the default one. None is the default crest.
    static Data::GuildCrestUiViewData ToUiData(
        const std::optional<Networking::GuildCrestData>& crest, const Config::Catalogs& catalogs);

    // All there are to choose from, each with nothing but itself.
    static Parts GetPatterns(const Config::Catalogs& catalogs);
    static Parts GetFrames(const Config::Catalogs& catalogs);
    static Parts GetIcons(const Config::Catalogs& catalogs);
};

}
