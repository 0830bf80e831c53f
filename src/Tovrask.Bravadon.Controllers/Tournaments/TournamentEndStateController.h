#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentEndStateModel.h"
#include "Tovrask.Bravadon.Views/Connection/LoadingStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Sends the result of some kinds of tournaments to the backend, or waits for the end of a tournament against a friend.
// Then the reward screen opens.
class TournamentEndStateController : public StateController<Views::LoadingStateUiView>
{
public:
    explicit TournamentEndStateController(Controllers::Context& context);

protected:
    void OnCreate() override;
    void OnTransitionInCompleted() override;

private:
    Task<> EndTournament();

    Logic::TournamentEndStateModel model;
};

}
