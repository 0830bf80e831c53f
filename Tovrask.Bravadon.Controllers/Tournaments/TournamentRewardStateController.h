#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewardStateModel.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentRewardStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// The end of a tournament: the player's place and its reward, which counts when the player goes on.
class TournamentRewardStateController : public StateController<Views::TournamentRewardStateUiView>
{
public:
    TournamentRewardStateController(TournamentRewardStateArgs args, Controllers::Context& context);

protected:
    void OnCreate() override;

private:
    std::vector<AssetReference> GetArtifactIcons();
    void ClaimReward();

    const TournamentRewardStateArgs stateArgs;
    std::unique_ptr<Logic::TournamentRewardStateModel> model;
};

}
