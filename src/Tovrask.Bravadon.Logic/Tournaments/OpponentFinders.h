#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
struct TournamentOpponentData;
}

namespace Tovrask::Bravadon::Logic
{

// Decides whom the player fights next. Null: nobody is left.
class IOpponentFinder
{
public:
    virtual ~IOpponentFinder() = default;

    virtual Ref<Data::TournamentOpponentData> FindOpponent() const = 0;
};

// Keeps the player near a target: of those met least, who wins too seldom meets the weakest, others the strongest.
// Nobody twice in a row, unless nobody else is left.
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

// One opponent after the other. Who lost meets the same one again.
class GauntletOpponentFinder : public IOpponentFinder
{
public:
    explicit GauntletOpponentFinder(Ref<Data::TournamentData> tournament) : tournament(std::move(tournament)) {}

    Ref<Data::TournamentOpponentData> FindOpponent() const override;

private:
    const Ref<Data::TournamentData> tournament;
};

bool WasLastBattleLost(const Data::TournamentData& tournament); // Or drawn. Before the first one it is not.

}
