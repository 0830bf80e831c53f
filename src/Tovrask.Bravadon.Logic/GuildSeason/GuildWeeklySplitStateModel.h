#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildViewData.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct GuildWeeklySplitStateConfig;
}

namespace Tovrask::Bravadon::Data
{
struct TournamentModifierData;
}

namespace Tovrask::Bravadon::Logic
{

class GuildsSeasonHandler;

// The titles and rules of a guild week.
class GuildWeeklySplitStateModel
{
public:
    explicit GuildWeeklySplitStateModel(const Config::GuildWeeklySplitStateConfig& config) : config(config) {}

    Data::GuildWeeklySplitData GetUiViewData(bool shouldShowNavigationBar, int weekIndex, int weeksInSeason) const;
    static List<Ref<Data::TournamentModifierData>> GetBattleModifiers(
        const GuildsSeasonHandler& season, const Config::Catalogs& catalogs);

private:
    const Config::GuildWeeklySplitStateConfig& config;
};

}
