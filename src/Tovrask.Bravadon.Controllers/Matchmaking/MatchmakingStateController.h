#pragma once

#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/LeaderboardController.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingStateModel.h"
#include "Tovrask.Bravadon.Views/Matchmaking/MatchmakingStateUiView.h"

namespace Tovrask::Bravadon::Logic
{
struct GenericMatchmakingModel;
}

namespace Tovrask::Bravadon::Views
{
class GenericMatchmakingUiView;
class TournamentAndLeagueHeaderUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// Finds the opponents of a tournament and leads to its board.
class MatchmakingStateController : public StateController<Views::MatchmakingStateUiView>
{
public:
    MatchmakingStateController(Ref<Data::TournamentParametersData> tournamentParameters,
        std::string predefinedHintLocalizationKey, Controllers::Context& context);

    Event<const Logic::MatchmakingResult&> OnMatchmakingCompleted; // The tournament has begun.
    Event<std::exception_ptr> OnMatchmakingFailed;
    Event<> OnInfoTooltipShown;

    const Logic::MatchmakingStateModel& Model() const { return model; }
    int GetPlayerPowerLevel() const;                                         // the power of the army that will fight
    std::optional<Controllers::LeaderboardController> LeaderboardController; // empty until the opponents are found

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;

private:
    void ShowSearch();
    void CreateHeader(const Logic::GenericMatchmakingModel& info);
    void ShowRankedPlayer();
    void PresentInfoTooltip(Views::TournamentAndLeagueHeaderUiView& header);
    Task<> StartMatchmaking();
    void HandleMatchmakingCompleted(const Logic::MatchmakingResult& result);
    void PushNoInternetConnectionState(Logic::BackendInitializationStatus status, std::string headerText = {});
    void PushServerMaintenanceState();
    void PresentHome();
    void PresentBoard();
    void TryStartTransitionAnimation();

    const std::string predefinedHintLocalizationKey;
    Logic::MatchmakingStateModel model;
    Views::GenericMatchmakingUiView* searchView = nullptr;
    bool isIntroOrSearchDone = false;
};

}
