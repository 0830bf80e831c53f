#pragma once

#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct RankedSeasonBackendConfig;
}

namespace Tovrask::Bravadon::Config
{
struct RankCatalogEntry;
struct TournamentCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

// The choice between casual and ranked tournaments. Once the player has unlocked ranked play, it stays unlocked.
class GameModeSelectionModel
{
public:
    GameModeSelectionModel(
        const UserContext& user, const Config::Catalogs& catalogs, const ApplicationConfigurations& configurations);

    const Config::TournamentCatalogEntry& GetSelectedTournamentEntry() const;
    void SelectTournamentType(const Config::TournamentCatalogEntry& entry);
    bool IsValidGameModeSelected() const; // false for events and challenges, which are started elsewhere

    bool IsUnlocked(const std::string& unlockableId) const { return unlockables.IsUnlocked(unlockableId); }
    int GetPointRequirementByUnlockableId(const std::string& unlockableId) const;
    bool HasSeenRankedUnlock() const;
    void MarkRankUnlockAsSeen();

    // If no season is running, returns null or an ended season.
    const BackendConfigs::RankedSeasonBackendConfig* RankedSeasonBackendConfig() const;
    bool IsSeasonActive() const;
    const Config::RankCatalogEntry* GetCurrentRankEntry() const; // Null without a rank.

private:
    void UpdateRankedModeUnlockState();

    const UserContext& user;
    const Config::Catalogs& catalogs;
    const ApplicationConfigurations& configurations;
    const UnlockablesUnlockModel unlockables;
};

}
