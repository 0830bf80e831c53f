#include "Tovrask.Bravadon.Game/Testing/Beginner.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"
#include "Tovrask.Bravadon.Logic/Onboarding/TournamentTutorialModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Boards/TileWorldView.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHandUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHeroSelectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"

namespace Tovrask::Bravadon::Game
{

void Beginner::Act()
{
    const std::string screen = game.Screen();
    const auto isOneOf = [&](std::initializer_list<std::string_view> screens)
    { return std::ranges::find(screens, screen) != screens.end(); };

    if (isOneOf({"HomeState", "MatchmakingState", "BattleState"}))
        game.Pass(0.3); // These screens continue by themselves.
    else if (isOneOf({"RankedModeTutorialState", "SpecialOfferPopupState", "TooltipState"}))
        game.PressBack();
    else if (screen == "MessageBoxState")
        TapAny({"closeButton", "mainButton"});
    else if (screen == "TutorialHeroSelectionState")
        game.Tap(Need(game.Find<Views::TutorialHeroSelectionStateUiView>()->property(heroChoice).value<QQuickItem*>()),
            "pickButton");
    else if (screen == "TournamentState")
        ActOnBoard();
    else if (screen == "BattleRewardState")
        ChooseReward();
    else if (screen == "DungeonState")
        SetSail();
    else if (screen == "LeaguesMapState" && game.Player().NumberOfTournamentsPlayed() > 1)
        game.Tap("Battle");
    else if (!ObeyHand() &&
             !TapAny({"continueButton", "battleButton", "advanceButton", "enterButton", "confirmButton", "nextButton"}))
        TapTheFoot(game);
    game.Pass(0.2);
}

void Beginner::GoOn()
{
    const std::string screen = game.Screen();
    const auto* const top = game.Machine().CurrentState();
    PlayUntil([&] { return game.Machine().CurrentState() != top || top->Id() != screen; });
}

void Beginner::PlayUntil(const std::function<bool()>& isReached)
{
    constexpr int Patience = 600; // the maximum number of acts on one screen
    std::string last;
    for (int acts = 0; game.Screen(), !isReached(); ++acts)
    {
        if (std::exchange(last, game.Screen()) != game.Screen())
            acts = 0;
        if (acts > Patience)
            throw InvalidOperationException("A beginner cannot leave " + last + ".");

        Act();
    }
}

void Beginner::PlayUntil(std::string_view screenId)
{
    PlayUntil([&] { return game.Screen() == screenId; });
}

void Beginner::Place(const std::string& championId, int x, int y)
{
    const Controllers::TournamentStateController& board = BoardOf(game);
    game.test.Drag(game.test.CenterOf(Need(board.ArmyPlacement().ChampionPanel().GetChampionCard(championId))),
        game.test.CenterOf(Need(board.SimulationController()->ViewSystemData().BoardView->GetTile(x, y))));
    game.Pass(0.2);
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
    game.Pass(0.5); // Without the pause, the next tap could count as a double tap.
    return true;
}

void Beginner::ActOnBoard()
{
    const Logic::TournamentStateModel& model = BoardOf(game).Model();
    if (ObeyHand() || model.BattleStarted ||
        (model.GetStageConfig() && model.TutorialModel->State() != Logic::TournamentTutorialState::None))
        return;

    game.WaitUntilAtRest();
    if (game.Screen() != "TournamentState")
        return;
    if (const Config::ChampionPlaced* place = model.TutorialModel->GetChampionToPlace())
        return Place(place->championEntry->id, place->position.x, place->position.y);
    if (heedsHints && MoveToSuggestedTile())
        return;

    FillBoard(game);
    if (game.Screen() == "TournamentState")
        game.TapBattle();
}

// Moves one champion. If another champion stands on the suggested tile, the two change places.
bool Beginner::MoveToSuggestedTile()
{
    const Config::BattleStageConfig* stage = BoardOf(game).Model().GetStageConfig();
    if (!stage)
        return false;

    for (const Config::ChampionPlaced& place : stage->hintFormation)
    {
        const auto& army = game.Player().Army->Champions;
        const auto champion = std::ranges::find(army, place.championEntry->id, &Data::PlacedChampionData::Id);
        const Data::ChampionPositionData& from = *(*champion)->Position;
        const auto [x, y] = place.position;
        if (from.X == x && from.Y == y)
            continue;

        game.test.Drag(PointOfTile(game, from.X, from.Y), PointOfTile(game, x, y));
        game.Pass(0.5); // The battle button may refuse a tap that follows another touch too quickly.
        return true;
    }
    return false;
}

void Beginner::ChooseReward()
{
    game.WaitUntilAtRest(); // The cards are still being dealt.
    game.Tap(*At(Need(game.Find<Views::BattleRewardStateUiView>()).RewardCards(), 0));
    game.Tap("Choose");
}

void Beginner::SetSail()
{
    for (const Views::DungeonNodeUiView* island : game.FindAll<Views::DungeonNodeUiView>())
    {
        if (island->property("isOpen").toBool())
            return game.Tap(*island, "nodeButton");
    }
}

bool Beginner::TapAny(std::initializer_list<const char*> parts)
{
    const auto& view = *As<Views::StateUiView>(game.Machine().CurrentState()->BaseUiView());
    for (const char* part : parts)
    {
        const auto* button = view.property(part).value<Views::ButtonComponent*>();
        if (button && button->IsActiveInHierarchy())
            return game.test.Tap(*button), true;
    }
    return false;
}

}
