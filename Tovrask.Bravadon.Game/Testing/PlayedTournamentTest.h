#pragma once

#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
struct TournamentOpponentData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Controllers
{
class TournamentStateController;
}

namespace Tovrask::Bravadon::Game
{

// A player who finds the way through any tournament, on a device on which the game may be killed.
class PlayedTournamentTest : public testing::Test
{
protected:
    using Opponents = List<Ref<Data::TournamentOpponentData>>;

    Controllers::Context& Context() const { return game->Scene().Context(); }
    Data::PlayerUserData& Player() const { return *Context().User.CurrentPlayer(); }
    Data::TournamentData& Tournament() const;
    Controllers::TournamentStateController& Board() const; // Throws when it is not the lowest screen.
    std::string Screen();                                  // the id of the one on top, when it is ready

    Ref<Data::TournamentParametersData> NewParameters(const std::string& tournamentTypeId); // waits for home
    Opponents NewOpponents(int count) const;                                              // with the army of the player
    void Start(Ref<Data::TournamentParametersData> parameters, Opponents opponents = {}); // None: they are searched.

    void Kill(); // and starts it again
    void StartAgain(Host::Testing::MemoryFiles files);

    void GoOn(); // Does what leads away from the screen on top.
    void GoOnUntil(std::string_view screen);
    void FillBoard();
    void MakeNextBattleTheLast();

    std::optional<PlayedGame> game{std::in_place};
};

}
