#pragma once

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct PowerLevelConfig;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct ArtifactData;
}

namespace Tovrask::Bravadon::Simulation
{
struct SynergyData;
}

namespace Tovrask::Bravadon::Logic
{

// Computes the strength that the game shows for an army. Levels give points, and so do the tiers of artifacts and
// synergies.
class PowerLevelProvider
{
public:
    PowerLevelProvider(const Config::PowerLevelConfig& config, const Config::Catalogs& catalogs)
        : config(config), catalogs(catalogs)
    {
    }

    int GetPowerLevel(const Data::ArmyData& army) const;
    // Returns the win probability in percent, or 1 if there is no opponent.
    float GetWinProbability(const Data::ArmyData& army, const Data::ArmyData* opponentArmy) const;
    float GetArtifactPowerLevel(const Data::ArmyData& army, const Data::ArtifactData& artifact) const;
    float GetSynergyPowerTier(const Simulation::SynergyData& synergy) const;

    // False if the army lacks the champions that the artifact needs, or if the catalog excludes the artifact from the
    // power level.
    bool DoesArtifactHavePowerLevel(const Data::ArmyData& army, const Data::ArtifactData& artifact) const;

private:
    const Config::PowerLevelConfig& config;
    const Config::Catalogs& catalogs;
};

}
