/*
 * Gives the game mode screen its current choice, rank and season, and stores the player's choices.
 * The model caches none of this: selections and seen flags live in the current player's data,
 * while entries are looked up in the catalogs on each call. Creating the model also saves the
 * ranked mode's unlock if it has been reached.
 */
#include "Tovrask.Bravadon.Logic/GameModes/GameModeSelectionModel.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/GameModes/GameModesData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"

namespace Tovrask::Bravadon::Logic
{

GameModeSelectionModel::GameModeSelectionModel(
    const UserContext& user, const Config::Catalogs& catalogs, const ApplicationConfigurations& configurations)
    : user(user), catalogs(catalogs), configurations(configurations), unlockables(user, catalogs, configurations)
{
    UpdateRankedModeUnlockState();
}

const Config::TournamentCatalogEntry& GameModeSelectionModel::GetSelectedTournamentEntry() const
{
    // The saved id must exist in the catalog, because callers get a reference and have no null
    // case to handle.
    return Need(catalogs.TournamentsCatalog->GetEntry(user.CurrentPlayer()->SelectedTournamentTypeId));
}

void GameModeSelectionModel::SelectTournamentType(const Config::TournamentCatalogEntry& entry)
{
    // Only the id is stored; GetSelectedTournamentEntry looks the entry up again.
    user.CurrentPlayer()->SelectedTournamentTypeId = entry.id;
}

bool GameModeSelectionModel::IsValidGameModeSelected() const
{
    // Only entries with the Classic logic type count as valid here, so selecting an entry of
    // another type is possible but makes this false.
    return GetSelectedTournamentEntry().tournamentLogicType == Config::TournamentLogicType::Classic;
}

int GameModeSelectionModel::GetPointRequirementByUnlockableId(const std::string& unlockableId) const
{
    return unlockables.GetPointRequirementByUnlockableId(unlockableId);
}

bool GameModeSelectionModel::HasSeenRankedUnlock() const
{
    return user.CurrentPlayer()->GameModesData->HasUserSeenRankUnlock;
}

void GameModeSelectionModel::MarkRankUnlockAsSeen()
{
    user.CurrentPlayer()->GameModesData->HasUserSeenRankUnlock = true;
}

const BackendConfigs::RankedSeasonBackendConfig* GameModeSelectionModel::RankedSeasonBackendConfig() const
{
    const auto& config = configurations.InitializationConfig;
    // Null if there is no initialization config or if it holds no ranked season. IsSeasonActive
    // passes that null on.
    return config ? config->RankedSeasonConfiguration.Get() : nullptr;
}

bool GameModeSelectionModel::IsSeasonActive() const { return Logic::IsSeasonActive(RankedSeasonBackendConfig()); }

const Config::RankCatalogEntry* GameModeSelectionModel::GetCurrentRankEntry() const
{
    const Ref<Data::RankData> rank = user.CurrentPlayer()->ClassicRank();
    // Null both for a player without a classic rank and for a rank id that the catalog does not
    // know.
    return rank ? catalogs.RanksCatalog->GetEntry(rank->RankId) : nullptr;
}

// Works in one direction: an unlocked mode is saved as unlocked, but a mode that is currently
// locked does not clear anything saved before.
void GameModeSelectionModel::UpdateRankedModeUnlockState()
{
    const std::string& id = Need(catalogs.UnlockablesCatalog->rankedMode).id;
    if (IsUnlocked(id))
        PersistUnlockedState(*user.CurrentPlayer(), id);
}

}
