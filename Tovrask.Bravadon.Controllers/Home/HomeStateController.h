#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"

namespace Tovrask::Bravadon::Logic
{

class HomeStateModel;

}

namespace Tovrask::Bravadon::Controllers
{

class ArenaController;
class ChampionFilterController;
class ChampionPanelController;
class HeroController;
class HubController;

// The player's hero waits in the league's arena. From here all else begins.
class HomeStateController : public StateController<Views::HomeStateUiView>
{
public:
    explicit HomeStateController(Controllers::Context& context);
    ~HomeStateController() override;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override;
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnIdle() override;
    void OnBackButtonPressed() override;

private:
    void PresentHeroDetailsState();
    void PresentChampionDetailsState(const std::string& championId, int championLevel);
    void StartTournament();

    std::unique_ptr<Logic::HomeStateModel> model;
    std::unique_ptr<ArenaController> arenaController;
    std::unique_ptr<HeroController> heroController;
    std::unique_ptr<HubController> hubController;
    std::unique_ptr<ChampionPanelController> championPanel;
    std::unique_ptr<ChampionFilterController> championFilter;
};

}
