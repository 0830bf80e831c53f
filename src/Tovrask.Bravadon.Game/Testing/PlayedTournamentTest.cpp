#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"

#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentParametersCreator.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPanelUiView.h"

namespace Tovrask::Bravadon::Game
{

Data::TournamentData& PlayedTournamentTest::Tournament() const { return *Player().CurrentTournament(); }

Ref<Data::TournamentParametersData> PlayedTournamentTest::NewParameters(const std::string& tournamentTypeId)
{
    Screen();
    return Logic::CreateTournamentParameters(
        {.TournamentTypeId = tournamentTypeId}, Player(), Context().Application.Catalogs);
}

PlayedTournamentTest::Opponents PlayedTournamentTest::NewOpponents(int count) const
{
    Opponents opponents;
    for (int number = 1; number <= count; number++)
    {
        const auto opponent = New<Data::TournamentOpponentData>();
        opponent->Id = std::to_string(number);
        opponent->User = New<Data::UserData>();
        opponent->User->Name = "Rival " + opponent->Id;
        opponent->Battles = {New<Data::BattleData>()};
        opponent->Battles[0]->Army = Clone(Player().Army);
        opponent->Battles[0]->Army->Champions.RemoveAt(0); // With equal armies, the battle might end in a draw.
        opponents.Add(opponent);
    }
    return opponents;
}

void PlayedTournamentTest::Start(Ref<Data::TournamentParametersData> parameters, Opponents opponents)
{
    Controllers::TournamentStarter(game->Machine(), Context())
        .StartTournament(std::move(parameters), std::move(opponents));
    game->WaitForBoard();
}

void PlayedTournamentTest::ArrangeArmyByHand()
{
    using Tile = std::pair<int, int>;
    const auto pointOf = [this](Tile tile) { return PointOfTile(*game, tile.first, tile.second); };
    const auto tileOf = [](const Data::PlacedChampionData& champion)
    { return Tile(champion.Position->X, champion.Position->Y); };
    const auto find = [&](const std::string& id) -> std::optional<Tile>
    {
        for (const Ref<Data::PlacedChampionData>& champion : Player().Army->Champions)
            if (champion->Id == id)
                return tileOf(*champion);
        return std::nullopt;
    };
    const auto drag = [&](const std::string& id, QPoint to)
    {
        game->test.Drag(pointOf(find(id).value()), to);
        game->Pass(0.3);
    };

    FillBoard();
    game->WaitUntilAtRest();
    const std::string mover = Player().Army->Champions[0]->Id;
    const std::string other = Player().Army->Champions[1]->Id;
    const auto free = Board().ArmyPlacement().Positioner().GetAvailableTileForChampion(mover).value();
    const Tile target(free.BoardPositionX, free.BoardPositionY);
    drag(mover, pointOf(target));
    EXPECT_EQ(find(mover), target) << "A champion moves to a free tile.";

    const Tile others = find(other).value();
    drag(mover, pointOf(others));
    EXPECT_EQ(find(mover), others) << "Two champions change places.";
    EXPECT_EQ(find(other), target);

    const bool canLeave = Board().Model().CanChooseChampions();
    drag(mover, game->test.CenterOf(game->WaitFor<Views::ChampionPanelUiView>().Scroller()));
    EXPECT_EQ(find(mover).has_value(), !canLeave)
        << "A champion can leave the board, except in a copy of the opponent's army.";
    if (canLeave)
    {
        PlaceByHand(*game, mover);
        EXPECT_TRUE(find(mover)) << "A card is dragged onto the board.";
    }

    std::vector tapped{find(other).value()};
    if (const Ref<Data::ArmyData>& enemies = Board().Model().Enemy.Army; enemies && !enemies->Champions.empty())
        tapped.push_back(tileOf(*enemies->Champions[0]));
    for (const Tile& tile : tapped)
    {
        game->test.Press(pointOf(tile));
        game->test.Release(pointOf(tile));
        game->WaitForScreen("ChampionDetailsState");
        game->PressBack();
        game->WaitForScreen("TournamentState");
    }
}

void PlayedTournamentTest::Kill() { StartAgain(game->Files()); }

void PlayedTournamentTest::StartAgain(Host::Testing::MemoryFiles files)
{
    game.reset();
    game.emplace(files);
}

}
