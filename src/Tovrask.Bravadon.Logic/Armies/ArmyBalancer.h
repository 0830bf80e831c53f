#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct LeagueCatalogEntry;
struct TournamentBalancingConfiguration;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct TournamentOpponentData;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace Tovrask::Bravadon::Logic
{

class ApplicationConfigurations;

// The player's progress, and the board on which the armies will fight.
struct BalanceArmyParameters
{
    float Difficulty = 0; // 0.1 means that opponents are 10 % stronger than players with this progress
    int TargetArmySize = 0;
    int MaxChampionLevel = 0;
    float ProgressionPowerLevel = 0; // the usual power level of players with this progress
    std::vector<std::string> AvailableLeagues;
    const Simulation::BoardSpecification& Board;
    const Config::TournamentBalancingConfiguration& BalancingConfiguration;
};

// Adjusts the strength of opponents to the player.
class ArmyBalancer
{
public:
    ArmyBalancer(const Config::Catalogs& catalogs, const ApplicationConfigurations& configurations)
        : catalogs(catalogs), configurations(configurations)
    {
    }

    // A champion has the same level in all of the opponent's battles.
    void BalanceOpponent(const BalanceArmyParameters& parameters, Data::TournamentOpponentData& opponent,
        const Config::LeagueCatalogEntry& league) const;

    void BalanceArmySize(const BalanceArmyParameters& parameters, Data::ArmyData& army) const;
    void BalanceArmyDifficulty(
        const BalanceArmyParameters& parameters, Data::ArmyData& army, const Config::LeagueCatalogEntry& league) const;

private:
    void AddMissingChampions(const BalanceArmyParameters& parameters, size_t count, Data::ArmyData& army) const;

    const Config::Catalogs& catalogs;
    const ApplicationConfigurations& configurations;
};

}
