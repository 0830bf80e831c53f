#include "Tovrask.Bravadon.Game/Testing/Beginner.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Logic/Onboarding/TournamentTutorialModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Boards/TileWorldView.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHandUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHeroSelectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

Controllers::TournamentStateController& BoardOf(const PlayedGame& game)
{
    return *As<Controllers::TournamentStateController>(game.Machine().CurrentState());
}

}

std::string Beginner::Screen() const
{
    game.WaitUntil([this] { return game.Scene().HasStarted() && game.IsReady(); }, "a screen that is ready");
    return game.Machine().CurrentState()->Id();
}

void Beginner::Act()
{
    const std::string screen = Screen();
    if (screen == "TutorialHeroSelectionState")
        game.Tap(Need(game.Find<Views::TutorialHeroSelectionStateUiView>()->property(heroChoice).value<QQuickItem*>()),
            "pickButton");
    else if (screen == "TournamentState")
        ActOnBoard();
    else if (screen == "BattleState")
        game.Step(0.3);
    else if (screen == "ChampionDetailsState" || screen == "HeroDetailsState")
        ObeyHand();
    else if (screen == "MessageBoxState")
        TapAny({"mainButton", "closeButton"});
    else if (screen == "LeaguesMapState" && game.Player().NumberOfTournamentsPlayed() > 1)
        game.Tap("Battle");
    else if (screen == "BattleRewardState")
        game.Tap(*game.Find<Views::BattleRewardStateUiView>()->RewardCards().front());
    else if (!TapAny({"continueButton", "battleButton", "advanceButton", "enterButton", "confirmButton", "nextButton"}))
        ObeyHand();
    Pass(0.2);
}

void Beginner::PlayUntil(const std::function<bool()>& isReached)
{
    constexpr int Patience = 250; // acts on one screen
    std::string last;
    for (int acts = 0; Screen(), !isReached(); ++acts)
    {
        if (std::exchange(last, Screen()) != Screen())
            acts = 0;
        if (acts > Patience)
            throw InvalidOperationException("A beginner finds no way on from " + last + ".");

        Act();
    }
}

void Beginner::PlayUntil(std::string_view screenId)
{
    PlayUntil([&] { return Screen() == screenId; });
}

void Beginner::Place(const std::string& championId, int x, int y)
{
    const Controllers::TournamentStateController& board = BoardOf(game);
    game.test.Drag(game.test.CenterOf(Need(board.ArmyPlacement().ChampionPanel().GetChampionCard(championId))),
        game.test.CenterOf(Need(board.SimulationController()->ViewSystemData().BoardView->GetTile(x, y))));
    Pass(0.2);
}

void Beginner::Pass(double seconds)
{
    for (int frame = 0; frame < seconds * 20; ++frame)
        game.Step(1.0 / 20);
}

bool Beginner::ObeyHand()
{
    const auto* hand = game.Find<Views::TutorialHandUiView>();
    if (!hand)
        return false;

    const QPoint from = hand->mapToScene(hand->StartPosition()).toPoint();
    const QPoint to = hand->mapToScene(hand->EndPosition()).toPoint();
    if (from != to)
        game.test.Drag(from, to);
    else
        game.test.Press(from), game.test.Release(to);
    Pass(0.5); // A quicker one would be a double tap.
    return true;
}

void Beginner::ActOnBoard()
{
    const Controllers::TournamentStateController& board = BoardOf(game);
    const Logic::TournamentStateModel& model = board.Model();
    if (ObeyHand() || (model.GetStageConfig() && model.TutorialModel->State() != Logic::TournamentTutorialState::None))
        return;

    game.WaitUntilAtRest();
    if (Screen() != "TournamentState")
        return;
    if (const Config::ChampionPlaced* place = model.TutorialModel->GetChampionToPlace())
        return Place(place->championEntry->id, place->position.x, place->position.y);
    if (model.CanGoToBattle() || !model.CanPlaceAnotherChampion())
        return game.TapBattle();

    int column = 0;
    while (!board.SimulationController()->ViewSystemData().BoardView->Data().GetTile(column, 2)->IsEmpty())
        ++column;
    for (const Data::ChampionPanelData& champion : board.ArmyPlacement().ChampionPanel().Champions())
    {
        if (!model.ChampionPositioner->IsChampionPlacedOnBoard(champion.ChampionId()))
            return Place(champion.ChampionId(), column, 2);
    }
}

// Without any of them, the foot of the screen: that goes on wherever a tap anywhere does.
bool Beginner::TapAny(std::initializer_list<const char*> parts)
{
    const auto& view = *As<Views::StateUiView>(game.Machine().CurrentState()->BaseUiView());
    for (const char* part : parts)
    {
        const auto* button = view.property(part).value<Views::ButtonComponent*>();
        if (button && button->IsActiveInHierarchy())
            return game.test.Tap(*button), true;
    }
    game.test.Press({360, 1210}), game.test.Release({360, 1210});
    return false;
}

}
