#pragma once

#include "Tovrask.Bravadon.Data/HallOfFame/HallOfFameViewData.h"
#include "Tovrask.Bravadon.Logic/Loaders/AsyncLoaders.h"
#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

namespace Tovrask::Bravadon::Networking
{
struct GuildsHallOfFameGuildSchema;
}

namespace Tovrask::Bravadon::Logic
{

class AvatarViewDataLoader;
struct ApplicationContext;

// The best players or guilds of past seasons, the last season first.
class HallOfFameStateModel
{
public:
    HallOfFameStateModel(const ApplicationContext& application, CountryFlagHelper flags, Data::HallOfFameType type)
        : Type(type), application(application), flags(std::move(flags))
    {
    }

    const Data::HallOfFameType Type;

    bool IsFetched() const;
    AsyncLoader Loader() const;
    std::vector<Data::HallOfFameSeasonViewData> GetSeasons(const AvatarViewDataLoader& avatars) const;

private:
    std::vector<Data::HallOfFameSeasonViewData> GetRankedHallOfFameData(const AvatarViewDataLoader& avatars) const;
    std::vector<Data::HallOfFameSeasonViewData> GetGuildsHallOfFameData() const;
    Data::HallOfFameSeasonEntryViewData ToEntry(const Networking::GuildsHallOfFameGuildSchema& guild) const;

    const ApplicationContext& application;
    const CountryFlagHelper flags;
};

}
