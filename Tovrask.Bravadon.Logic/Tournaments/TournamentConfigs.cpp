#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfigs.h"

#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/BattleDamageProviders.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"

namespace Tovrask::Bravadon::Logic
{
Config::TournamentType TournamentConfigBase::Type() const { return CatalogEntry.tournamentType; }
bool TournamentConfigBase::IsRanked() const { return CatalogEntry.IsRanked(); }
bool TournamentConfigBase::ShowPlayerHealth() const { return CatalogEntry.showPlayerHealth; }
bool TournamentConfigBase::ShowEnemyHealth() const { return CatalogEntry.showEnemyHealth; }
bool TournamentConfigBase::ShowPowerLevel() const { return CatalogEntry.showPowerLevel; }
bool TournamentConfigBase::AllowBattleDraws() const { return CatalogEntry.allowBattleDraws; }
bool TournamentConfigBase::ClearArtifacts() const { return CatalogEntry.clearArtifacts; }
bool TournamentConfigBase::HideChampionLevels() const { return CatalogEntry.hideChampionLevels; }
bool TournamentConfigBase::HideHeroLevels() const { return CatalogEntry.hideHeroLevels; }

std::string TournamentConfigBase::TournamentTitleKey() const
{
    const Ref<Data::TournamentData> tournament = user.CurrentPlayer()->CurrentTournament();
    const bool hasOwnTitle = tournament && !tournament->Parameters->TournamentTitleKey.empty();
    return hasOwnTitle ? tournament->Parameters->TournamentTitleKey : CatalogEntry.tournamentTitleKey;
}

const Simulation::GameModeSpecification& TournamentConfigBase::GameModeSystemSpecificationConfig() const
{
    return Need(Need(CatalogEntry.gameModeSystem).gameModeSpecificationConfig);
}

const Config::GameModeViewConfig& TournamentConfigBase::ViewConfig() const
{
    return Need(CatalogEntry.tournamentViewConfig);
}

std::unique_ptr<IBattleDamageProvider> SingleBattleTournamentConfig::GetBattleDamageProvider() const
{
    return std::make_unique<SingleBattleBattleDamageProvider>();
}

std::unique_ptr<ITournamentConfig> TournamentConfigurationProvider::GetConfig(
    const Data::TournamentData& tournament) const
{
    return GetConfig(tournament.Parameters->TournamentTypeId);
}

std::unique_ptr<ITournamentConfig> TournamentConfigurationProvider::GetCurrentConfig() const
{
    return GetConfig(user.CurrentPlayer()->TournamentTypeId());
}

std::unique_ptr<ITournamentConfig> TournamentConfigurationProvider::GetConfig(std::string_view tournamentType) const
{
    const Config::TournamentCatalogEntry& entry = Need(tournaments.GetEntry(tournamentType));
    if (entry.tournamentLogicType != Config::TournamentLogicType::SingleBattle)
        throw ArgumentOutOfRangeException("tournamentLogicType", entry.id);

    return std::make_unique<SingleBattleTournamentConfig>(user, entry);
}
}
