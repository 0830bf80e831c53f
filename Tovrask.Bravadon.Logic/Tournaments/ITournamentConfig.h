#pragma once

#include <memory>
#include <string>

namespace Tovrask::Bravadon::Config
{
struct GameModeViewConfig;
enum class TournamentType;
}

namespace Tovrask::Bravadon::Simulation
{
struct GameModeSpecification;
}

namespace Tovrask::Bravadon::Logic
{
class IBattleDamageProvider;

// The rules of one kind of tournament.
class ITournamentConfig
{
public:
    virtual ~ITournamentConfig() = default;

    virtual Config::TournamentType Type() const = 0;
    virtual bool IsRanked() const = 0;
    virtual bool ShowPlayerHealth() const = 0;
    virtual bool ShowEnemyHealth() const = 0;
    virtual bool ShowDamage(bool playerWon) const = 0; // That the loser's hero took.
    virtual bool ShowPowerLevel() const = 0;
    virtual bool DisplayRoundNumber() const = 0;
    virtual bool AllowBattleDraws() const = 0;
    virtual bool ClearArtifacts() const = 0; // When it begins and ends.
    virtual bool HideChampionLevels() const = 0;
    virtual bool HideHeroLevels() const = 0;
    virtual std::string TournamentTitleKey() const = 0;
    virtual const Simulation::GameModeSpecification& GameModeSystemSpecificationConfig() const = 0;
    virtual const Config::GameModeViewConfig& ViewConfig() const = 0; // its pictures and music

    virtual std::unique_ptr<IBattleDamageProvider> GetBattleDamageProvider() const = 0;
};
}
