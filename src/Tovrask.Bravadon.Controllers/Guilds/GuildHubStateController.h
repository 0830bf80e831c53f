#pragma once

#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildRows.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildStateController.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialEntryPointController.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildHubModels.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildHubViews.h"

namespace Tovrask::Bravadon::Controllers
{

class GuildHubStateController : public GuildStateController<Views::GuildHubStateUiView>
{
public:
    GuildHubStateController(Controllers::Context& context, GuildHubStateArgs args);

    const GuildHubStateArgs StateArgs;
    const Logic::GuildHubStateModel Model;

protected:
    void OnCreate() override;
    void OnBringToFront() override;

private:
    const Config::GuildHubStateConfig& StateConfig() const { return GetStateAsset<Config::GuildHubStateConfig>(); }
    void ListenToView();
    void UpdateNotifications();
    void StartWeekIfDue();
    void OnArenaClicked();
    void OnSeasonLeaderboardClicked();
    void OnGuildLobbyClicked();
    void ShowTooltipWhenSeasonIsMissing();

    std::optional<SocialEntryPointController> socialEntryPointController;
    std::optional<GuildInfoPanelController> guildInfoPanelController;
};

class NoGuildHubStateController : public GuildStateController<Views::NoGuildHubStateUiView>
{
public:
    NoGuildHubStateController(Controllers::Context& context, GuildHubStateArgs args);

    Event<Ref<Networking::GuildInfoBase>> OnRequestCancelButtonClicked; // after the server has cancelled the request
    const GuildHubStateArgs StateArgs;

protected:
    void OnCreate() override;
    void OnBringToFront() override;

private:
    const Config::NoGuildHubStateConfig& StateConfig() const { return GetStateAsset<Config::NoGuildHubStateConfig>(); }
    void ListenToView();
    void UpdateUiView();
    void CountDownTo(DateTime end);
    void CancelRequest();

    const Logic::NoGuildHubStateModel model;
    Ref<Networking::GuildInfoBase> requestedGuild; // as it was last shown on the screen
    std::optional<SocialEntryPointController> socialEntryPointController;
};

class LockedGuildStateController : public GuildStateController<Views::LockedGuildStateUiView>
{
public:
    LockedGuildStateController(Controllers::Context& context, GuildHubStateArgs args);

    const GuildHubStateArgs StateArgs;

protected:
    void OnCreate() override;

private:
    std::optional<SocialEntryPointController> socialEntryPointController;
};

class GuildUnlockPresentationStateController : public GuildStateController<Views::GuildUnlockPresentationStateUiView>
{
public:
    explicit GuildUnlockPresentationStateController(Controllers::Context& context);

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override { PresentGuildHubState(); } // The screen below would open this one again.
};

}
