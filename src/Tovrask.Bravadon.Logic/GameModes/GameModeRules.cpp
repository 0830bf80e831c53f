/*
 * Searches the backend's game modes in order and throws when they contradict the tournaments
 * catalog or lack a requested id.
 */
#include "Tovrask.Bravadon.Logic/GameModes/GameModeRules.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesArray.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"

namespace Tovrask::Bravadon::Logic
{

// Returns the first ranked mode's entry and stops there, so later modes are not checked.
const Config::TournamentCatalogEntry* FindMainRankedEntry(
    const BackendConfigs::GameModesArray& gameModes, const Config::TournamentsCatalog& tournaments)
{
    for (const auto& mode : gameModes.GameModeValues)
    {
        const Config::TournamentCatalogEntry* entry = tournaments.GetEntry(mode->GameModeId);
        if (!entry)
            throw ArgumentException(
                Format("Game mode with id {0} has no entry in tournaments catalog", mode->GameModeId));
        if (!entry->IsRanked())
            continue;
        // Reached only for ranked modes; a rotational mode that is not ranked was skipped above.
        if (mode->IsRotational)
            throw ArgumentException(
                Format("game mode with id {0} is rotational and ranked at the same time", mode->GameModeId));
        return entry;
    }
    return nullptr;
}

// The returned reference points into `gameModes`, so it must not be used after that config is
// gone.
const std::string& GetUnlockableEntryIdFromTournamentId(
    const BackendConfigs::GameModesArray& gameModes, std::string_view tournamentTypeId)
{
    for (const auto& mode : gameModes.GameModeValues)
        if (mode->GameModeId == tournamentTypeId)
            return mode->UnlockableId;
    throw ArgumentException(Format("No game mode with id {0} inside game modes config", tournamentTypeId));
}

}
