#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentHeaderController.h"

#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateTimers.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentAndLeagueHeaderController.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

TournamentHeaderController::TournamentHeaderController(const TournamentBoard& board) : board(board)
{
    Views::TournamentHeaderUiView& view = board.UiView.TournamentHeaderUiView();
    view.ToggleOptionsButton(board.Model.TournamentHeaderModel->ShowOptionsButton);
    view.SetRankedDecorationSprites(
        LoadRankViewConfig(board.Context, board.AssetFactory, *board.Model.TournamentConfig));
    ShowOpponent();
}

void TournamentHeaderController::SetVisible(bool isVisible)
{
    board.UiView.TournamentHeaderUiView().SetActive(isVisible);
}

void TournamentHeaderController::MakeRoomForRewards(bool areShown)
{
    board.UiView.TournamentHeaderUiView().ShowOnlyTimer(areShown);
}

void TournamentHeaderController::SetForfeitButtonVisibility(bool isVisible)
{
    board.UiView.TournamentHeaderUiView().SetForfeitButtonEnable(isVisible);
}

void TournamentHeaderController::InitializeTimer(int timeSeconds)
{
    Views::TournamentHeaderUiView& view = board.UiView.TournamentHeaderUiView();
    view.ToggleTimer(true);
    countdown.emplace(Logic::CountdownTimerModel::ForTimeout(TimeSpan::FromSeconds(timeSeconds)), view.Timer(),
        board.Timers.GetTimerFactory(TimerBehaviourOnBackground::Tick));
    countdown->OnTimerEnded.Add([this] { board.Model.TournamentHeaderModel->FireTimerEndedEvent(); });
}

std::optional<DateTime> TournamentHeaderController::GetTimerEnd() const
{
    return countdown ? std::optional(countdown->Model.EndTime) : std::nullopt;
}

void TournamentHeaderController::ShowOpponent()
{
    Views::TournamentHeaderUiView& view = board.UiView.TournamentHeaderUiView();
    const Logic::TournamentHeaderModel& model = *board.Model.TournamentHeaderModel;
    const Data::TournamentPlayerData& opponent = model.CurrentOpponent;
    const std::string name = model.TryGetNameWithFlag(*opponent.User);
    if (!model.CanDisplayOpponent())
    {
        if (name.empty())
            view.HideOpponentView();
        else
            view.OnlyShowOpponentName(name);
        return;
    }

    Data::HeroViewData hero =
        GetHeroViewData(Need(opponent.Army->Hero), board.Context.Application.Catalogs, board.AssetFactory);
    hero.UnknownLevel = model.IsOpponentLevelUnknown;
    hero.HideHeroLevel = model.HideHeroLevels;
    view.SetOpponentData(
        {.Player = opponent, .HeroViewData = hero, .ShowHealth = model.ShowHealth, .NameWithFlag = name});
    if (model.IsCampaignStage())
        view.SetDarkFactionHero();
}

}
