#pragma once

#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Mappers/ReplayMapper.h"
#include "Tovrask.Bravadon.Logic/Onboarding/Guest.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Simulation.Balancing/MixedBattles.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"

namespace Tovrask::Bravadon::Game
{

struct BattleWishes
{
    const char* arenaId = "ForestArena";
    const char* tournamentTypeId = "singleBattle";
    std::function<void(Data::ArmyData& army, bool isUpper)> arrange = [](Data::ArmyData&, bool) {};
    std::vector<std::string> champions; // the player's champions; if empty, the player has ten mixed champions
};

inline List<Ref<Data::PlacedChampionData>> PlaceInARow(const std::vector<std::string>& ids)
{
    List<Ref<Data::PlacedChampionData>> champions;
    for (const std::string& id : ids)
    {
        const int column = static_cast<int>(champions.size());
        champions.Add(New<Data::PlacedChampionData>(id, /*level=*/1, New<Data::ChampionPositionData>(column, /*y=*/1)));
    }
    return champions;
}

// Goes from the home screen to a board with ten champions on each side, unless `wishes` names other champions. The
// lower army belongs to a guest, who plays in place of the real player and has all champions.
inline void ShowPreparedBattle(PlayedGame& game, const BattleWishes& wishes = {})
{
    constexpr int Number = 20;

    game.WaitForHome();
    Controllers::Context& context = game.Context();
    Logic::ApplicationContext& application = context.Application;
    const auto armies = Simulation::MakeMixedBattle(
        Config::GetAllSpecifications(application.Catalogs, application.Configurations.BattleSpecification), Number,
        {.BoardId = wishes.arenaId, .ArmySize = 10});
    const auto army = Logic::ToArmyData(*armies->TeamA);
    if (!wishes.champions.empty())
        army->Champions = PlaceInARow(wishes.champions);
    context.User.InviteGuest(Logic::MakeGuest(*context.User.CurrentPlayer(), army, application));

    auto battle = New<Data::BattleData>();
    battle->Army = Logic::ToArmyData(*armies->TeamB);
    wishes.arrange(*battle->Army, true);
    auto opponent = New<Data::TournamentOpponentData>();
    opponent->User = New<Data::UserData>();
    opponent->User->Name = "Thundering Walrus 88";
    opponent->Battles.Add(battle);
    application.Tournament.Handler.CreateAndSetTournament(
        {opponent}, New<Data::TournamentParametersData>(wishes.tournamentTypeId, wishes.arenaId));
    application.Tournament.Handler.StartTournament(*application.Tournament.ConfigurationProvider.GetCurrentConfig());
    // The start of the tournament removes the army's artifacts. Therefore the army is arranged only now.
    wishes.arrange(*context.User.CurrentPlayer()->Army, false);
    game.Present(Controllers::NewTournamentResumeState);
    game.WaitForBoard();
}

// Returns the player's champions that stand on tiles with another colour.
inline std::set<std::string> MarkedChampions(const PlayedGame& game)
{
    std::set<std::string> marked;
    for (const auto& champion : game.Player().Army->Champions)
    {
        const Data::ChampionPositionData& place = *champion->Position;
        const auto& tile = Need(Need(game.Find<Views::BoardWorldView>()).GetTile(place.X, place.Y));
        if (tile.ColorType() != Views::TileColorType::Normal)
            marked.insert(champion->Id);
    }
    return marked;
}

}
