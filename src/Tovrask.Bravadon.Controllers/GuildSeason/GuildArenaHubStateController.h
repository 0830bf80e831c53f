#pragma once

#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonStateController.h"
#include "Tovrask.Bravadon.Controllers/Home/ArenaController.h"
#include "Tovrask.Bravadon.Controllers/Home/HeroController.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildArenaHubStateModel.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildArenaHubViews.h"

namespace Tovrask::Bravadon::Controllers
{

// On this screen, members start the week's guild tournaments. Afterwards, they see the crowns that they have won.
class GuildArenaHubStateController
    : public GuildSeasonStateController<Views::GuildArenaHubStateUiView, Views::GuildArenaHubStateWorldView>
{
public:
    GuildArenaHubStateController(Controllers::Context& context, GuildArenaHubStateArgs args);

    Event<> OnTournamentStarted;
    const GuildArenaHubStateArgs StateArgs;
    Logic::GuildArenaHubStateModel Model;

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override { PresentGuildHubState(); }

private:
    struct Onlooker
    {
        Host::WorldObject& Place;
        std::unique_ptr<HeroController> Hero;
        std::string HeroId{};
    };

    const Config::GuildArenaHubStateConfig& StateConfig() const;
    void CreateArena();
    void CreateChampionPanel();
    void InitView();
    void ListenToView();
    void ShowHeroes();
    void ShowOnlookers(Host::WorldObject& parent);
    void UpdateUiView();
    void TryStartTournament();
    void OpenHeroDetailsState();
    void PresentChampionDetailsState(const std::string& championId);

    std::optional<ArenaController> arenaController;
    std::optional<HeroController> heroController;
    std::vector<Onlooker> onlookers;
    std::optional<ChampionPanelController> championPanelController;
};

}
