#pragma once

#include "Tovrask.Bravadon.Controllers/Guilds/GuildRows.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildStateController.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildsChatScrollerController.h"

namespace Tovrask::Bravadon::Controllers
{

class GuildsChatStateController : public GuildStateController<Views::GuildsChatStateUiView>
{
public:
    GuildsChatStateController(Controllers::Context& context, GuildHubStateArgs args);

    Event<std::string> OnMessageSent;
    const GuildHubStateArgs StateArgs;

    const Logic::GuildsChatStateScrollerModel& ScrollerModel() const { return model.value(); }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void ListenToView();
    void SendMessage();
    void ReturnLostText();

    std::optional<Logic::GuildsChatStateScrollerModel> model;
    std::optional<GuildsChatScrollerController> scrollerController;
    std::optional<GuildInfoPanelController> guildInfoPanelController;
};

}
