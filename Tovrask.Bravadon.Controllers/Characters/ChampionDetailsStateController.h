#pragma once

#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Characters/ChampionDetailsStateModel.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows what a champion can do. The player may raise its level, mark it as a favourite or send it to the board.
class ChampionDetailsStateController : public StateController<Views::ChampionDetailsStateUiView>
{
public:
    ChampionDetailsStateController(ChampionDetailsStateArgs args, Controllers::Context& context);

protected:
    void OnCreate() override;

private:
    void ShowChampion();
    void ShowAnotherChampion(bool isNext);
    void Upgrade();
    void Use();
    void ToggleFavorite();

    const ChampionDetailsStateArgs args;
    Logic::ChampionDetailsStateModel model;
};

}
