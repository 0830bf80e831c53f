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

// The highest rank ever reached; of those seasons the one with the best place in the world; of those the latest.
Ref<Data::ClassicRankedSeasonHistoryData> GetHighestClassicRankedSeasonHistoryData(
    const std::vector<Ref<Data::ClassicRankedSeasonHistoryData>>& history,
    const Config::RanksCatalog& ranks); // Null for none.

// What one player's profile shows. The own one is made on the device; another one comes from the social server.
class PlayerProfileStatsStateModel : public TaskOwner
{
public:
    PlayerProfileStatsStateModel(const UserContext& user, const ApplicationContext& application, std::string socialId);

    const std::string SocialId;
    const bool IsPlayerProfile; // the own

    Task<ApiCallResult<>> GetSocialProfileData(); // All below needs its success.
    bool IsLoaded() const { return profile.has_value(); }
    void RefreshPlayerProfileData(); // of the own profile
    const Logic::PlayerProfileData& PlayerProfileData() const { return profile.value(); }

    Data::PlayerProfileHeaderViewData GetHeaderData() const;
    Data::PlayerProfileGameProgressData GetGameProgressData() const;
    Data::PlayerProfileMostUsedData GetMostUsedData() const;

    // Pages of casual modes. A stranger's profile has only those that were played.
    const Data::PlayerProfileCasualGameModeData* GetGameModeStatisticsToShow() const; // Null without any.
    Data::PlayerProfileNavigationVisualizerData GetNavigationVisualizerData() const;
    void ScrollGameModeStatistics(bool switchToRight);

    // As many as the current player has decks, also on a stranger's profile.
    int NumberOfFormations() const;
    int FormationCounter() const { return formationCounter; }
    void SwitchFormation(bool switchToRight);
    void JumpToFormationIndex(int formationIndex) { formationCounter = formationIndex; }
    std::vector<std::pair<const Config::ChampionCatalogEntry*, int>> GetFormationChampions() const; // with their levels

    const Config::TournamentCatalogEntry* RankedGameMode() const { return rankedGameMode; } // Null: none is offered.
    bool IsRankedUnlocked() const;
    int GetCurrentSeasonDaysLeft() const; // whole ones; 0 between seasons

private:
    void ListGameModes();

    const UserContext& user;
    const ApplicationContext& application;
    std::optional<Logic::PlayerProfileData> profile;
    std::vector<Data::PlayerProfileCasualGameModeData> pages;
    const Config::TournamentCatalogEntry* rankedGameMode = nullptr;
    int pageIndex = 0;
    int formationCounter = 0;
};

}
