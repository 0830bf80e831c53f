#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Simulation
{
struct BattleSpecification;
struct GameModeSpecification;
}

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
struct BattlePassValues;
struct CdnItemConfigs; // Include its header only where you read a table, because each new table changes that header.
struct NewsConfigEntry;
}

namespace Tovrask::Bravadon::Config
{
struct BattleConfig;
struct BattleStageConfig;
struct PrologueConfig;
struct SpecialArtifactsConfig;
struct StartupStateConfig;
struct TournamentBalancingConfiguration;
struct TutorialConfig;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class BattleRewardList;

// The game's settings: the authored ones, and the backend's tables that replace them.
class ApplicationConfigurations
{
    Ref<Config::PrologueConfig> prologue;

public:
    explicit ApplicationConfigurations(const Config::StartupStateConfig& authored);
    ~ApplicationConfigurations();

    const Config::BattleConfig& BattleConfig;
    const Simulation::BattleSpecification& BattleSpecification;
    const Config::PrologueConfig& PrologueConfig; // includes the stages and opponents from the backend

    // The backend's first answer. Null until it has come.
    Ref<BackendConfigs::BackendInitializationConfig> InitializationConfig;

    // The tables of the backend. Null until all are loaded.
    Ref<BackendConfigs::CdnItemConfigs> CdnItemConfigs;

    // Sets CdnItemConfigs and updates the prologue and the heroes' health. Do not call it during a battle.
    void ApplyCdnItemConfigs(Ref<BackendConfigs::CdnItemConfigs> tables);

    // Returns the backend's table, or the authored one if the backend has none:
    //   configurations.Get(&CdnItemConfigs::VaultConfig)
    template<class T>
    const T& Get(T BackendConfigs::CdnItemConfigs::*table) const
    {
        return CdnItemConfigs && (*CdnItemConfigs).*table ? (*CdnItemConfigs).*table : (*defaults).*table;
    }

    BattleRewardList GetBattleRewardList(const Data::PlayerUserData& player) const; // Incursions have their own list.
    Ref<Config::TournamentBalancingConfiguration> TournamentBalancingConfig() const;
    const Config::SpecialArtifactsConfig& SpecialArtifactsConfig() const;
    const Config::TutorialConfig& GetTutorialConfiguration(std::string_view selectedHeroId) const;

    // Returns the first entry of the backend's table, or of the authored table if the backend has none. After a warning
    // of low memory, the entry switches preloading off.
    Ref<BackendConfigs::NewsConfigEntry> NewsConfig() const;
    void SetNewsPreload(bool isEnabled) { newsPreload = isEnabled; }

    // Returns a zombie horde with the backend's settings, and any other mode unchanged. The result lives as long as
    // this object.
    const Simulation::GameModeSpecification& GetTunedGameMode(const Simulation::GameModeSpecification& gameMode) const;

    // The backend's battle passes have dates. The authored battle pass is used while none of them runs.
    List<Ref<BackendConfigs::BattlePassValues>> BattlePassConfigs() const;
    const List<Ref<BackendConfigs::BattlePassValues>>& DefaultBattlePass() const;

private:
    void OverridePrologue();
    void OverrideHeroHealthMultipliers();

    const Config::StartupStateConfig& authored;
    Ref<BackendConfigs::CdnItemConfigs> defaults;
    std::optional<bool> newsPreload;
    // all stages that the backend has changed, also old ones: a screen may still show them
    std::vector<Ref<Config::BattleStageConfig>> replacedStages;
    mutable std::vector<Ref<Simulation::GameModeSpecification>> tunedGameModes; // kept, because battles point to them
};

}
