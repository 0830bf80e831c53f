#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct RarityPowerLevelConfig;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct PlacedChampionData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class LeagueIntermediateMilestonesList;

// Computes the strength of an army for the choice of opponents. The strength depends on the levels, and the levels of
// rare champions count more.
class RarityPowerLevelCalculator
{
public:
    RarityPowerLevelCalculator(const Config::RarityPowerLevelConfig& config, const Config::Catalogs& catalogs)
        : config(config), catalogs(catalogs)
    {
    }

    float Calculate(const Data::ArmyData& army) const;
    float Calculate(int heroLevel, const List<Ref<Data::PlacedChampionData>>& champions) const;
    // Returns the average strength of three armies: the strongest and the weakest army that the player could have, and
    // the army on the board.
    float Calculate(const Data::PlayerUserData& player, const LeagueIntermediateMilestonesList& milestones) const;

    float GetRarityWeight(std::string_view championId) const; // the weight of each of the champion's levels

private:
    const Config::RarityPowerLevelConfig& config;
    const Config::Catalogs& catalogs;
};

}
