#include "Tovrask.Bravadon.Controllers/Tournaments/BoardDetailsController.h"

#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Controllers
{

BoardDetailsController::BoardDetailsController(
    const TournamentBoard& board, SimulationController& battle, ChampionPanelController& panel)
    : board(board), battle(battle), panel(panel)
{
    Views::TournamentStateUiView& view = board.UiView;
    const auto listen = [this](Event<>& click, void (BoardDetailsController::*handler)())
    { subscriptions.push_back(click.Subscribe(this, handler)); };
    listen(view.HubUiView().HeroDetailsUiView().OnHeroClicked(), &BoardDetailsController::OnHeroClicked);
    listen(view.WorldPlayerHeroButton().OnClicked, &BoardDetailsController::OnHeroClicked);
    listen(view.TournamentHeaderUiView().OnOpponentButtonClicked(), &BoardDetailsController::OnOpponentClicked);
    listen(view.WorldOpponentHeroButton().OnClicked, &BoardDetailsController::OnOpponentClicked);
    subscriptions.push_back(
        panel.OnChampionSingleClicked.Subscribe(this, &BoardDetailsController::PresentChampionDetailsState));
}

void BoardDetailsController::PresentHeroDetailsState()
{
    const Logic::TournamentStateModel& model = board.Model;
    if (!board.IsOnTop() || !model.Player.Army->Hero)
        return;

    OnHeroDetailsOpening.Raise();
    const Data::HeroData& hero = *model.Player.Army->Hero;
    const bool mustKeepHero = !model.CanChooseHero();
    HeroDetailsStateArgs args{
        .HeroId = hero.Id,
        .SpecificHeroLevel = mustKeepHero ? hero.Level : 0, // 0: each hero is shown at its own level
        .IsFocusMode = !model.CanUpgradeCharacters(),
        .HideLevelBadge = !model.HubModel->ShowHeroLevel,
        .PresentInOpponentMode = mustKeepHero, // shows only this hero, without buttons
        .HeroesList = model.GetLentHeroes(),
    };
    board.Screen.PushState(NewHeroDetailsState(board.Context, std::move(args)));
}

void BoardDetailsController::PresentChampionDetailsState(
    const std::string& championId, std::optional<int> level, bool isEnemyChampion)
{
    Logic::TournamentStateModel& model = board.Model;
    if (!board.IsOnTop() || !level || !model.CanInspectChampionDetails(championId))
        return;

    OnChampionDetailsOpening.Raise(championId);
    ChampionDetailsStateArgs args{
        .ChampionId = championId,
        .ChampionLevel = *level,
        .IsChampionLevelHidden = isEnemyChampion && model.IsEnemyLevelUnknown(),
        .FavoritesButtonEnabled = false,
        .UseOpponentChampionInfo = isEnemyChampion || model.IsMirroringOpponentFormation(),
        .EnemyArmy = model.Enemy.Army,
        .PreviousStateId = board.Screen.Id(),
    };
    if (!isEnemyChampion && model.CanChooseChampions())
    {
        args.Champions = panel.Model().GetFilteredCollection();
        args.FavoritesButtonEnabled = !model.IsCustomArmyTournament();
        args.CanUpgradeChampion = args.RetainCurrencyBarStatus = args.IsUpgradeButtonEnabled =
            model.CanUpgradeChampions();
        args.UseButtonEnabled = true;
        args.CanUseChampion = [this](const std::string& id)
        {
            // An exhausted champion cannot be placed on the board. If the champion is already there, it can stay.
            return panel.Model().CanPositionChampion(id) || panel.PositionerController()->IsChampionPlacedOnBoard(id);
        };
        args.OnUseChampionButtonClicked = [this](const std::string& id, int chosenLevel)
        {
            panel.PositionerController()->CreateChampionAtAvailableTile(
                id, chosenLevel, Data::ChampionPlacementMode::UseButton);
        };
        args.OnChampionUpgraded = [this](const std::string& id, int newLevel)
        {
            board.Model.HasPlayerUpgradedChampionThisRound = true;
            battle.SetPlayerChampionLevel(id, newLevel);
        };
    }
    if (board.Context.Application.OnboardingContext.IsChampionCardAbilityOnboarding()) // only the upgrade is allowed
    {
        args.Champions = {};
        args.CanUpgradeChampion = args.IsUpgradeButtonEnabled = args.RetainCurrencyBarStatus = true;
        args.UseButtonEnabled = args.AllowCurrencyBarRedirects = false;
    }
    board.Screen.PushState(NewChampionDetailsState(board.Context, std::move(args)));
}

void BoardDetailsController::OnHeroClicked()
{
    if (board.Model.IsOpponentHeroEnabled() || board.Model.IsPlayerHeroEnabled())
        PresentHeroDetailsState();
}

void BoardDetailsController::OnOpponentClicked()
{
    const Logic::TournamentStateModel& model = board.Model;
    if (!board.IsOnTop() || !model.IsOpponentHeroEnabled() || model.IsEnemyLevelUnknown() || !model.Enemy.Army)
        return;

    const Data::HeroData& hero = Need(model.Enemy.Army->Hero);
    HeroDetailsStateArgs args{
        .HeroId = hero.Id,
        .SpecificHeroLevel = hero.Level,
        .HideLevelBadge = !model.HubModel->ShowHeroLevel,
        .PresentInOpponentMode = true,
    };
    board.Screen.PushState(NewHeroDetailsState(board.Context, std::move(args)));
}

}
