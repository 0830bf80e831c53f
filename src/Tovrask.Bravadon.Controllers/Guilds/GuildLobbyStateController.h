#pragma once

#include "Tovrask.Bravadon.Controllers/Guilds/GuildRows.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildStateController.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildLobbyStateModel.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildInfoViews.h"

namespace Tovrask::Bravadon::Controllers
{

// The page of the player's own guild.
class GuildLobbyStateController : public GuildStateController<Views::GuildLobbyStateUiView>
{
public:
    explicit GuildLobbyStateController(Controllers::Context& context);

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnBringToFront() override;

private:
    void ListenToView();
    void UpdateUiView();

    std::optional<Logic::GuildLobbyStateModel> model;
    std::optional<GuildInfoMembersScrollerController> scrollerController; // null if there was no guild to show
    std::optional<GuildInfoPanelController> guildInfoPanelController;
};

class GuildLeavePopupStateController : public SocialStateController<Views::GuildLeavePopupStateUiView>
{
public:
    explicit GuildLeavePopupStateController(Controllers::Context& context);

    Event<> OnGuildLeave;

protected:
    void OnCreate() override;

private:
    void LeaveGuildAndPresentHome();

    Logic::GuildLeavePopupModel model;
};

}
