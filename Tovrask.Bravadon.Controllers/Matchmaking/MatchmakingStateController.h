#pragma once

#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingStateModel.h"
#include "Tovrask.Bravadon.Views/Matchmaking/MatchmakingStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Finds the opponents of a tournament and leads to its board.
class MatchmakingStateController : public StateController<Views::MatchmakingStateUiView>
{
public:
    MatchmakingStateController(Ref<Data::TournamentParametersData> tournamentParameters, Controllers::Context& context);

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;

private:
    Task<> StartMatchmaking();
    void HandleMatchmakingCompleted(const Logic::MatchmakingResult& result);
    void PushNoInternetConnectionState(Logic::BackendInitializationStatus status, std::string headerText = {});
    void PushServerMaintenanceState();
    void PresentHome();
    void TryStartTransitionAnimation();

    const Ref<Data::TournamentParametersData> tournamentParameters;
    Logic::MatchmakingStateModel model;
    bool canStartTransitionAnimation = false; // when the other one is ready, too: the intro or the opponents
};

}
