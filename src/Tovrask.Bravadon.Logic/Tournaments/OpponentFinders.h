#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
struct TournamentOpponentData;
}

namespace Tovrask::Bravadon::Logic
{

// Chooses the player's next opponent. Returns null if no opponent is left.
class IOpponentFinder
{
public:
    virtual ~IOpponentFinder() = default;

    virtual Ref<Data::TournamentOpponentData> FindOpponent() const = 0;
};

// Keeps the player's win rate near a target. Only the opponents that the player has met least often are considered. If
// the player wins too rarely, the easiest of them is chosen, otherwise the hardest. The same opponent comes twice in a
// row only if no other is left.
class ClassicOpponentFinder : public IOpponentFinder
{
public:
    ClassicOpponentFinder(Ref<Data::TournamentData> tournament, float battleTargetWinRate)
        : tournament(std::move(tournament)), battleTargetWinRate(battleTargetWinRate)
    {
    }

    Ref<Data::TournamentOpponentData> FindOpponent() const override;

private:
    const Ref<Data::TournamentData> tournament;
    const float battleTargetWinRate; // Percent.
};

// Chooses one opponent after the other. After a defeat or a draw, the player meets the same opponent again.
class GauntletOpponentFinder : public IOpponentFinder
{
public:
    explicit GauntletOpponentFinder(Ref<Data::TournamentData> tournament) : tournament(std::move(tournament)) {}

    Ref<Data::TournamentOpponentData> FindOpponent() const override;

private:
    const Ref<Data::TournamentData> tournament;
};

bool WasLastBattleLost(const Data::TournamentData& tournament); // also true after a draw; false before the first battle

}
