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
struct CdnItemConfigs; // Whoever asks for a table includes it: each new one changes it.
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

// The settings of the game: what authors wrote, and what the backend offers in its place.
class ApplicationConfigurations
{
    Ref<Config::PrologueConfig> prologue;

public:
    explicit ApplicationConfigurations(const Config::StartupStateConfig& authored);
    ~ApplicationConfigurations();

    const Config::BattleConfig& BattleConfig;
    const Simulation::BattleSpecification& BattleSpecification;
    const Config::PrologueConfig& PrologueConfig; // With the stages and opponents that the backend replaces.

    // The backend's first answer. Null until it has come.
    Ref<BackendConfigs::BackendInitializationConfig> InitializationConfig;

    // The tables of the backend. Null until all are loaded.
    Ref<BackendConfigs::CdnItemConfigs> CdnItemConfigs;

    // Sets CdnItemConfigs, and what they change in the prologue and in the heroes' health. Not during a battle.
    void ApplyCdnItemConfigs(Ref<BackendConfigs::CdnItemConfigs> tables);

    // The backend's table, else the authored one: configurations.Get(&CdnItemConfigs::VaultConfig)
    template<class T>
    const T& Get(T BackendConfigs::CdnItemConfigs::*table) const
    {
        return CdnItemConfigs && (*CdnItemConfigs).*table ? (*CdnItemConfigs).*table : (*defaults).*table;
    }

    BattleRewardList GetBattleRewardList(const Data::PlayerUserData& player) const; // Incursions have their own.
    Ref<Config::TournamentBalancingConfiguration> TournamentBalancingConfig() const;
    const Config::SpecialArtifactsConfig& SpecialArtifactsConfig() const;
    const Config::TutorialConfig& GetTutorialConfiguration(std::string_view selectedHeroId) const;

    // The first entry of the backend's table, else of the authored one. Low memory switches preloading off.
    Ref<BackendConfigs::NewsConfigEntry> NewsConfig() const;
    void SetNewsPreload(bool isEnabled) { newsPreload = isEnabled; }

    // A zombie horde as the backend tunes it; any other mode as it is. It lasts as long as this object.
    const Simulation::GameModeSpecification& GetTunedGameMode(const Simulation::GameModeSpecification& gameMode) const;

    // The passes of the backend have their dates. The authored one runs while none of them does.
    List<Ref<BackendConfigs::BattlePassValues>> BattlePassConfigs() const;
    const List<Ref<BackendConfigs::BattlePassValues>>& DefaultBattlePass() const;

private:
    void OverridePrologue();
    void OverrideHeroHealthMultipliers() const;

    const Config::StartupStateConfig& authored;
    Ref<BackendConfigs::CdnItemConfigs> defaults;
    std::optional<bool> newsPreload;
    std::vector<Ref<Config::BattleStageConfig>> replacedStages; // Also earlier ones: a screen may still show them.
    mutable std::vector<Ref<Simulation::GameModeSpecification>> tunedGameModes; // Battles point to them.
};

}
