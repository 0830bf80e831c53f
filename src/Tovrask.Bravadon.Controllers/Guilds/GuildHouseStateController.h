#pragma once

#include "Tovrask.Bravadon.Controllers/Guilds/AutoOpenHelper.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildStateController.h"

namespace Tovrask::Bravadon::Controllers
{

// A screen in one of the guild's houses. On most of these screens, the back button opens the guild tab.
template<class TUiView>
class GuildHouseStateController : public GuildStateController<TUiView>
{
public:
    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override
    {
        return GetSettingsOfGuildHouse([this] { this->OnBackButtonPressed(); });
    }

protected:
    using GuildStateController<TUiView>::GuildStateController;

    void OnBackButtonPressed() override { this->PresentGuildHubState(); }
};

}
