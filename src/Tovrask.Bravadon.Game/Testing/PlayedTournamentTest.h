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

// Tests of tournaments in which the game may be killed and started again.
class PlayedTournamentTest : public testing::Test
{
protected:
    using Opponents = List<Ref<Data::TournamentOpponentData>>;

    Controllers::Context& Context() const { return game->Context(); }
    Data::PlayerUserData& Player() const { return game->Player(); }
    Data::TournamentData& Tournament() const;
    Controllers::TournamentStateController& Board() const { return BoardOf(*game); }
    std::string Screen() { return game->Screen(); }

    // first waits until the game has started
    Ref<Data::TournamentParametersData> NewParameters(const std::string& tournamentTypeId);
    Opponents NewOpponents(int count) const; // with the player's army, except for one champion
    // If no opponents are given, the game searches for some.
    void Start(Ref<Data::TournamentParametersData> parameters, Opponents opponents = {});

    void Kill(); // kills the game and starts it again
    void StartAgain(Host::Testing::MemoryFiles files);

    void GoOn() { Beginner(*game).GoOn(); }
    void GoOnUntil(std::string_view screen) { Beginner(*game).PlayUntil(screen); }
    void FillBoard() { Game::FillBoard(*game); }
    // Moves champions by touch in all ways that the tournament allows, and taps some to open their details.
    void ArrangeArmyByHand();
    void MakeNextBattleTheLast() { Game::MakeNextBattleTheLast(*game); }

    std::optional<PlayedGame> game{std::in_place};
};

}
