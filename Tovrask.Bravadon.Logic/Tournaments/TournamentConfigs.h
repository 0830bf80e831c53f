#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Logic/Tournaments/ITournamentConfig.h"

namespace Tovrask::Bravadon::Config
{
struct TournamentCatalogEntry;
struct TournamentsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
}

namespace Tovrask::Bravadon::Logic
{
class UserContext;

// What authors and the tournament's own parameters say. The parameters follow the current tournament.
class TournamentConfigBase : public ITournamentConfig
{
public:
    TournamentConfigBase(const UserContext& user, const Config::TournamentCatalogEntry& catalogEntry)
        : user(user), CatalogEntry(catalogEntry)
    {
    }

    Config::TournamentType Type() const override;
    bool IsRanked() const override;
    bool ShowPlayerHealth() const override;
    bool ShowEnemyHealth() const override;
    bool ShowDamage(bool playerWon) const override { return playerWon ? ShowEnemyHealth() : ShowPlayerHealth(); }
    bool ShowPowerLevel() const override;
    bool DisplayRoundNumber() const override { return true; }
    bool AllowBattleDraws() const override;
    bool ClearArtifacts() const override;
    bool HideChampionLevels() const override;
    bool HideHeroLevels() const override;
    std::string TournamentTitleKey() const override;
    const Simulation::GameModeSpecification& GameModeSystemSpecificationConfig() const override;
    const Config::GameModeViewConfig& ViewConfig() const override;

private:
    const UserContext& user;

protected:
    const Config::TournamentCatalogEntry& CatalogEntry;
};

class SingleBattleTournamentConfig : public TournamentConfigBase
{
public:
    using TournamentConfigBase::TournamentConfigBase;

    bool DisplayRoundNumber() const override { return false; }
    std::unique_ptr<IBattleDamageProvider> GetBattleDamageProvider() const override;
};

// Finds the rules of a tournament.
class TournamentConfigurationProvider
{
public:
    TournamentConfigurationProvider(const Config::TournamentsCatalog& tournaments, const UserContext& user)
        : tournaments(tournaments), user(user)
    {
    }

    std::unique_ptr<ITournamentConfig> GetConfig(const Data::TournamentData& tournament) const;
    std::unique_ptr<ITournamentConfig> GetCurrentConfig() const; // Outside a tournament, of the next one.

private:
    std::unique_ptr<ITournamentConfig> GetConfig(std::string_view tournamentType) const;

    const Config::TournamentsCatalog& tournaments;
    const UserContext& user;
};
}
