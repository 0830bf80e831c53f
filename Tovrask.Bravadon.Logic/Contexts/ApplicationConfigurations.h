#pragma once

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"

namespace Tovrask::Bravadon::Simulation
{
struct BattleSpecification;
}

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
}

namespace Tovrask::Bravadon::Config
{
struct BattleConfig;
struct PrologueConfig;
struct SpecialArtifactsConfig;
struct StartupStateConfig;
struct TournamentBalancingConfiguration;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
class BattleRewardList;

// Everything that balances the game: what authors wrote, and what the backend offers in its place.
class ApplicationConfigurations
{
public:
    explicit ApplicationConfigurations(const Config::StartupStateConfig& authored);

    const Config::BattleConfig& BattleConfig;
    const Simulation::BattleSpecification& BattleSpecification;
    const Config::PrologueConfig& PrologueConfig;

    // The backend's first answer. Null until it has come.
    Ref<BackendConfigs::BackendInitializationConfig> InitializationConfig;

    // The tables of the backend. Null until all are loaded.
    Ref<BackendConfigs::CdnItemConfigs> CdnItemConfigs;

    // The backend's table, else the authored one: configurations.Get(&CdnItemConfigs::VaultConfig)
    template<class T>
    const T& Get(T BackendConfigs::CdnItemConfigs::*table) const
    {
        return CdnItemConfigs && (*CdnItemConfigs).*table ? (*CdnItemConfigs).*table : (*defaults).*table;
    }

    BattleRewardList GetBattleRewardList(const Data::PlayerUserData& player) const; // Incursions have their own.
    Ref<Config::TournamentBalancingConfiguration> TournamentBalancingConfig() const;
    const Config::SpecialArtifactsConfig& SpecialArtifactsConfig() const;

private:
    const Config::StartupStateConfig& authored;
    Ref<BackendConfigs::CdnItemConfigs> defaults;
};
}
