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
    // the levels of the winner's surviving champions; the keys only distinguish the champions
    std::map<int, int> AliveChampionLevels;
};

class IOpponentMatchSimulator
{
public:
    virtual ~IOpponentMatchSimulator() = default;

    virtual MatchOutcome SimulateMatch(const Data::TournamentOpponentData& firstOpponent,
        const Data::TournamentOpponentData& secondOpponent, const Data::ArmyData& firstArmy,
        const Data::ArmyData& secondArmy) = 0;
};

// Simulates a whole battle. If it takes too long, the first opponent wins without survivors.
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
    const int randomSeed; // the seed of the player's battle, or a random one if it is unknown
    const Simulation::AllSpecifications allSpecifications;
};

// Decides without a battle. The opponent that came further in an earlier tournament wins, with some survivors.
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

    // May run on another thread, because it only reads data that was passed to the constructor.
    virtual std::vector<TournamentOpponentMatchResult> SimulateOpponentMatches() = 0;
};

// All opponents that are still alive fight in pairs, except the player's opponent. If their number is odd, an
// eliminated opponent returns for one match.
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
        bool IsGhost = false; // eliminated in an earlier round
        float DamageTaken = 0;
    };
    std::vector<MatchOpponent> GetMatchOpponentsToSimulate();
    void SimulateMatch(MatchOpponent& first, MatchOpponent& second);

    const Ref<Data::TournamentData> tournament; // A copy.
    const std::unique_ptr<IBattleDamageProvider> battleDamageProvider;
    const std::unique_ptr<IOpponentMatchSimulator> opponentMatchSimulator;
    FixedPoint::Random random;
};

// The other opponents do not fight each other.
class SkipOpponentMatchesSimulator : public IOpponentMatchesSimulator
{
public:
    std::vector<TournamentOpponentMatchResult> SimulateOpponentMatches() override { return {}; }
};

}
