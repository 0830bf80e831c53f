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

// How strong an army is when opponents are chosen: levels, where rare champions count more.
class RarityPowerLevelCalculator
{
public:
    RarityPowerLevelCalculator(const Config::RarityPowerLevelConfig& config, const Config::Catalogs& catalogs)
        : config(config), catalogs(catalogs)
    {
    }

    float Calculate(const Data::ArmyData& army) const;
    float Calculate(int heroLevel, const List<Ref<Data::PlacedChampionData>>& champions) const;
    // Between the strongest army, the weakest one and the one on the board.
    float Calculate(const Data::PlayerUserData& player, const LeagueIntermediateMilestonesList& milestones) const;

    float GetRarityWeight(std::string_view championId) const; // What each of its levels counts.

private:
    const Config::RarityPowerLevelConfig& config;
    const Config::Catalogs& catalogs;
};

}
