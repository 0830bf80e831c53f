#pragma once

#include <string>
#include <string_view>

namespace Tovrask::Bravadon::BackendConfigs
{
struct GameModesArray;
}

namespace Tovrask::Bravadon::Config
{
struct TournamentCatalogEntry;
struct TournamentsCatalog;
}

// Rules for the backend's list of game modes. Each mode contains the id of the unlockable that unlocks the mode.
namespace Tovrask::Bravadon::Logic
{

const Config::TournamentCatalogEntry* FindMainRankedEntry( // Null when there is no ranked mode.
    const BackendConfigs::GameModesArray& gameModes, const Config::TournamentsCatalog& tournaments);
const std::string& GetUnlockableEntryIdFromTournamentId(
    const BackendConfigs::GameModesArray& gameModes, std::string_view tournamentTypeId);

}
