#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"

#include "Host.Qt/Testing/Reach.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPanelUiView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Chests/ChestStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/NewCardPresentationStateUiView.h"

namespace Tovrask::Bravadon::Game
{

void TapTheFoot(PlayedGame& game) { game.test.Press({360, 1210}), game.test.Release({360, 1210}); }

Controllers::TournamentStateController& BoardOf(const PlayedGame& game)
{
    return *As<Controllers::TournamentStateController>(game.Machine().RootState());
}

QPoint PointOfTile(const PlayedGame& game, int x, int y)
{
    const Views::BoardWorldView& board = Need(game.Find<Views::BoardWorldView>());
    const Host::Vector3 point = board.GetTileScreenPosition(Need(board.GetTile(x, y)));
    return game.test.stage.Screen().ToWindow({point.x, point.y}).toPoint();
}

void PlaceByHand(PlayedGame& game, const std::string& championId)
{
    const Controllers::ArmyPlacementController& placement = BoardOf(game).ArmyPlacement();
    const auto tile = placement.Positioner().GetAvailableTileForChampion(championId).value();
    Views::ChampionPanelScrollerUiView& cards = Need(game.Find<Views::ChampionPanelUiView>()).Scroller();
    const auto isInSight = [&]
    {
        const Views::ChampionCardUiView* card = cards.GetChampionCard(championId);
        return card && Host::Testing::Reach(game.test.stage.Root()).TryFindPoint(*card);
    };
    if (!isInSight())
    {
        cards.ScrollToChampion(championId, {});
        game.WaitUntil(isInSight, "the card of " + championId);
    }
    game.test.Drag(game.WaitForPoint(Need(cards.GetChampionCard(championId))),
        PointOfTile(game, tile.BoardPositionX, tile.BoardPositionY));
    game.test.Step(); // The champion lands.
    game.Pass(0.5);
}

void FillBoard(PlayedGame& game)
{
    const std::vector cards = BoardOf(game).ArmyPlacement().ChampionPanel().Champions();
    for (const Data::ChampionPanelData& card : cards)
    {
        if (game.Screen() != "TournamentState") // Another screen explains something new.
            return;

        const Controllers::TournamentStateController& board = BoardOf(game);
        Data::PlacedChampionData champion;
        champion.Id = card.ChampionId();
        const bool canFight = Logic::GetChampionLevelInTournament(game.Player(), champion.Id) > 0 &&
                              board.ArmyPlacement().ChampionPanel().Model().CanPositionChampion(champion.Id) &&
                              board.Model().ChampionPositioner->CanAddChampion(champion);
        if (canFight && !board.Model().CanGoToBattle() && !game.Player().Army->ContainsChampion(champion.Id))
            PlaceByHand(game, champion.Id);
    }
}

// Leaves the player and the next opponent with so little health that the loser of the next battle is out of the
// tournament. All other opponents are out at once.
void MakeNextBattleTheLast(PlayedGame& game)
{
    constexpr float LastBreath = 0.001f;
    game.Player().Army->Hero->HealthRatio = LastBreath;
    const Data::TournamentData& tournament = *game.Player().CurrentTournament();
    for (const Ref<Data::TournamentOpponentData>& opponent : tournament.Opponents)
    {
        for (const Ref<Data::BattleData>& battle : opponent->Battles)
            battle->Army->Hero->HealthRatio = opponent->Id == tournament.CurrentOpponent->Id ? LastBreath : 0;
    }
}

void SetStrength(const List<Ref<Data::TournamentOpponentData>>& opponents, float factor)
{
    for (const auto& opponent : opponents)
        for (const auto& battle : opponent->Battles)
            for (const auto& champion : battle->Army->Champions)
                champion->StatisticAdjustments->Attack = champion->StatisticAdjustments->Health = factor;
}

void TapThroughRewards(PlayedGame& game)
{
    constexpr int MostTaps = 200;
    for (int taps = 0; taps < MostTaps; taps++)
    {
        game.WaitUntilReady();
        if (!game.Find<Views::ChestStateUiView>() && !game.Find<Views::RewardGridStateUiView>() &&
            !game.Find<Views::NewCardPresentationStateUiView>())
            return;

        TapTheFoot(game);
        for (int frame = 0; frame < 15; frame++)
            game.Step(1.0 / 30);
    }
    throw TimeoutException("The rewards do not end.");
}

}
