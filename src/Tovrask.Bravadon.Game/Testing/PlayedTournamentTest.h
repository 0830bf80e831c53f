#pragma once

#include "Tovrask.Bravadon.Game/Testing/Beginner.h"
#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
struct TournamentOpponentData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Game
{

// Tournaments on a device on which the game may be killed.
class PlayedTournamentTest : public testing::Test
{
protected:
    using Opponents = List<Ref<Data::TournamentOpponentData>>;

    Controllers::Context& Context() const { return game->Context(); }
    Data::PlayerUserData& Player() const { return game->Player(); }
    Data::TournamentData& Tournament() const;
    Controllers::TournamentStateController& Board() const { return BoardOf(*game); }
    std::string Screen() { return game->Screen(); }

    Ref<Data::TournamentParametersData> NewParameters(const std::string& tournamentTypeId); // waits for home
    Opponents NewOpponents(int count) const; // with the player's army, but for one champion
    void Start(Ref<Data::TournamentParametersData> parameters, Opponents opponents = {}); // None: they are searched.

    void Kill(); // and starts it again
    void StartAgain(Host::Testing::MemoryFiles files);

    void GoOn() { Beginner(*game).GoOn(); }
    void GoOnUntil(std::string_view screen) { Beginner(*game).PlayUntil(screen); }
    void FillBoard() { Game::FillBoard(*game); }
    void ArrangeArmyByHand(); // Tries with a finger whatever the tournament allows on its board.
    void MakeNextBattleTheLast() { Game::MakeNextBattleTheLast(*game); }

    std::optional<PlayedGame> game{std::in_place};
};

}
