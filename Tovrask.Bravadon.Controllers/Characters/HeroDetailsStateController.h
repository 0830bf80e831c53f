#pragma once

#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Logic/Characters/HeroDetailsStateModel.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows what a hero can do. The player may raise its level and choose who leads the army.
class HeroDetailsStateController : public StateController<Views::HeroDetailsStateUiView>
{
public:
    HeroDetailsStateController(HeroDetailsStateArgs args, Controllers::Context& context);

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    void OnCreate() override;

private:
    void ShowHero();
    void ShowArtifacts(const Data::HeroInfoViewData& info);
    void ShowDetails(); // What an upgrade changes.
    void ShowHeroes();
    void SwitchHero(const std::string& heroId);
    void Upgrade();
    void Select();
    void ExplainArtifact(const std::string& artifactId, Host::SceneObject& picture);

    const HeroDetailsStateArgs args;
    std::unique_ptr<Logic::HeroDetailsStateModel> model;
    std::unique_ptr<TooltipCreator> tooltipCreator;
};

}
