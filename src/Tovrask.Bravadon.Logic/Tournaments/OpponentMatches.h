#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Logic/Tournaments/BattleDamageProviders.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"
#include "Tovrask.FixedPoint/Random.h"

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
struct TournamentOpponentData;
}

// After the player's battle, the other opponents fight each other.
namespace Tovrask::Bravadon::Logic
{

struct MatchOutcome
{
    bool FirstPlayerWon = false;
    std::map<int, int> AliveChampionLevels; // Of the winner. The keys tell the champions apart.
};

class IOpponentMatchSimulator
{
public:
    virtual ~IOpponentMatchSimulator() = default;

    virtual MatchOutcome SimulateMatch(const Data::TournamentOpponentData& firstOpponent,
        const Data::TournamentOpponentData& secondOpponent, const Data::ArmyData& firstArmy,
        const Data::ArmyData& secondArmy) = 0;
};

// Plays a whole battle. One that takes too long counts as won by the first, without survivors.
class ClassicOpponentMatchSimulator : public IOpponentMatchSimulator
{
public:
    ClassicOpponentMatchSimulator(
        const Data::TournamentData& tournament, Simulation::AllSpecifications allSpecifications);

    MatchOutcome SimulateMatch(const Data::TournamentOpponentData& firstOpponent,
        const Data::TournamentOpponentData& secondOpponent, const Data::ArmyData& firstArmy,
        const Data::ArmyData& secondArmy) override;

private:
    const std::string arenaId;
    const int randomSeed; // That of the player's battle, where it is known.
    const Simulation::AllSpecifications allSpecifications;
};

// Decides without a battle: who has come further in a tournament before wins, some champions survive.
class RiggedOpponentMatchSimulator : public IOpponentMatchSimulator
{
public:
    RiggedOpponentMatchSimulator();

    MatchOutcome SimulateMatch(const Data::TournamentOpponentData& firstOpponent,
        const Data::TournamentOpponentData& secondOpponent, const Data::ArmyData& firstArmy,
        const Data::ArmyData& secondArmy) override;

private:
    FixedPoint::Random random;
};

class IOpponentMatchesSimulator
{
public:
    virtual ~IOpponentMatchesSimulator() = default;

    // May run beside the main thread: it reads only what it was made of.
    virtual std::vector<TournamentOpponentMatchResult> SimulateOpponentMatches() = 0;
};

// Each opponent that is alive, except the player's, fights another one. Where the number is odd, an eliminated one
// comes back for one match.
class ClassicOpponentMatchesSimulator : public IOpponentMatchesSimulator
{
public:
    ClassicOpponentMatchesSimulator(const Ref<Data::TournamentData>& tournament,
        std::unique_ptr<IBattleDamageProvider> battleDamageProvider,
        std::unique_ptr<IOpponentMatchSimulator> opponentMatchSimulator);

    std::vector<TournamentOpponentMatchResult> SimulateOpponentMatches() override;

private:
    struct MatchOpponent
    {
        Ref<Data::TournamentOpponentData> Opponent;
        bool IsGhost = false; // Eliminated before.
        float DamageTaken = 0;
    };
    std::vector<MatchOpponent> GetMatchOpponentsToSimulate();
    void SimulateMatch(MatchOpponent& first, MatchOpponent& second);

    const Ref<Data::TournamentData> tournament; // A copy.
    const std::unique_ptr<IBattleDamageProvider> battleDamageProvider;
    const std::unique_ptr<IOpponentMatchSimulator> opponentMatchSimulator;
    FixedPoint::Random random;
};

// Nobody else fights.
class SkipOpponentMatchesSimulator : public IOpponentMatchesSimulator
{
public:
    std::vector<TournamentOpponentMatchResult> SimulateOpponentMatches() override { return {}; }
};

}
