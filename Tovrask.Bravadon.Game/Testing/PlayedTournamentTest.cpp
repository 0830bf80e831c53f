#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"

#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentParametersCreator.h"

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
        opponent->Battles[0]->Army->Champions.RemoveAt(0); // Else it might end in a draw.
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

void PlayedTournamentTest::Kill() { StartAgain(game->Files()); }

void PlayedTournamentTest::StartAgain(Host::Testing::MemoryFiles files)
{
    game.reset();
    game.emplace(files);
}

}
