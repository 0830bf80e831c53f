#pragma once

#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildStateController.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildCrestDataMapper.h"

namespace Tovrask::Bravadon::Controllers
{

// A screen about the guild's season. Unless it says otherwise it has no bars.
template<class TUiView, class TWorldView = Views::StateWorldView>
class GuildSeasonStateController : public GuildStateController<TUiView, TWorldView>
{
public:
    std::optional<Data::NavigationalSettings> NavigationalSettings() override
    {
        return Data::NavigationalSettings{.HideNavigationBar = true, .EnableBackButtonPress = true};
    }

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override
    {
        return Data::CurrencyStatusSettings{.HideCurrencyStatusPanel = true};
    }

protected:
    using GuildStateController<TUiView, TWorldView>::GuildStateController;

    Logic::GuildsSeasonHandler& Season() const { return this->Social().GuildsSeason; }
    const Config::Catalogs& Catalogs() const { return this->Context().Application.Catalogs; }

    Data::GuildCrestUiViewData OwnCrest() const // Empty without a guild.
    {
        const auto guild = this->Guilds().GetGuild();
        return guild ? Logic::GuildCrestDataMapper::ToUiData(guild->BaseInfo->CrestData, Catalogs())
                     : Data::GuildCrestUiViewData();
    }
};

}
