#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewardStateModel.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentRewardStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows the end of a tournament: the player's place and the reward.
class TournamentRewardStateController : public StateController<Views::TournamentRewardStateUiView>
{
public:
    TournamentRewardStateController(TournamentRewardStateArgs args, Controllers::Context& context);

    const Logic::TournamentRewardStateModel& Model() const { return Need(model); } // available from OnCreated on

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void PresentTournament();
    void ShowReward();
    std::vector<AssetReference> GetArtifactIcons();
    void StartIntroAnimation();
    void TryPushRankChangeState();
    void OnRankChangeClosed();
    void OnContinueButton();

    const TournamentRewardStateArgs stateArgs;
    std::unique_ptr<Logic::TournamentRewardStateModel> model;
};

}
