#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Data/Profile/PlayerProfileData.h"
#include "Tovrask.Bravadon.Data/Profile/PlayerProfileViewData.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerProfileDataMapper.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"

namespace Tovrask::Bravadon::Config
{
struct RanksCatalog;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// Returns the season with the highest rank. Among seasons with the same rank, the best place in the world counts, then
// the latest season.
Ref<Data::ClassicRankedSeasonHistoryData> GetHighestClassicRankedSeasonHistoryData(
    const std::vector<Ref<Data::ClassicRankedSeasonHistoryData>>& history,
    const Config::RanksCatalog& ranks); // null if there are no seasons

// The contents of a player's profile. The current player's profile is made on the device. Other profiles come from the
// social server.
class PlayerProfileStatsStateModel : public TaskOwner
{
public:
    PlayerProfileStatsStateModel(const UserContext& user, const ApplicationContext& application, std::string socialId);

    const std::string SocialId;
    const bool IsPlayerProfile; // true for the player's own profile

    Task<ApiCallResult<>> GetSocialProfileData(); // must succeed before the data below is used
    bool IsLoaded() const { return profile.has_value(); }
    void RefreshPlayerProfileData(); // only updates the player's own profile
    const Logic::PlayerProfileData& PlayerProfileData() const { return profile.value(); }

    Data::PlayerProfileHeaderViewData GetHeaderData() const;
    Data::PlayerProfileGameProgressData GetGameProgressData() const;
    Data::PlayerProfileMostUsedData GetMostUsedData() const;

    // Casual modes have pages with the player's statistics. On another player's profile, modes that were never played
    // have no page.
    const Data::PlayerProfileCasualGameModeData* GetGameModeStatisticsToShow() const; // null if there are no pages
    Data::PlayerProfileNavigationVisualizerData GetNavigationVisualizerData() const;
    void ScrollGameModeStatistics(bool switchToRight);

    // Always the number of the current player's decks, even on another player's profile.
    int NumberOfFormations() const;
    int FormationCounter() const { return formationCounter; }
    void SwitchFormation(bool switchToRight);
    void JumpToFormationIndex(int formationIndex) { formationCounter = formationIndex; }
    std::vector<std::pair<const Config::ChampionCatalogEntry*, int>> GetFormationChampions() const; // with their levels

    // null if ranked mode is not offered
    const Config::TournamentCatalogEntry* RankedGameMode() const { return rankedGameMode; }
    bool IsRankedUnlocked() const;
    int GetCurrentSeasonDaysLeft() const; // in full days; 0 between seasons

private:
    void ListGameModes();
    void AddPage(const Config::TournamentCatalogEntry& mode);

    const UserContext& user;
    const ApplicationContext& application;
    std::optional<Logic::PlayerProfileData> profile;
    std::vector<Data::PlayerProfileCasualGameModeData> pages;
    const Config::TournamentCatalogEntry* rankedGameMode = nullptr;
    int pageIndex = 0;
    int formationCounter = 0;
};

}
