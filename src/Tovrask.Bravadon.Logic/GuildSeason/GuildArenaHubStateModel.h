#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct GuildArenaHubStateConfig;
struct HeroCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyCollectionData;
struct ArmyData;
struct PlayerUserData;
struct TournamentModifierData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{

class GuildsHandler;
class GuildsSeasonHandler;
class UserContext;

// Returns the parameters of the arena's tournament, with the rules of the week.
Ref<Data::TournamentParametersData> CreateGuildTournamentParameters(const Config::GuildArenaHubStateConfig& config,
    const List<Ref<Data::TournamentModifierData>>& rulesOfTheWeek, const Data::PlayerUserData& player,
    const Config::Catalogs& catalogs);

// The guild arena, where members win crowns for the week. All characters have the same level, and the size of an army
// is limited.
class GuildArenaHubStateModel
{
public:
    GuildArenaHubStateModel(const UserContext& user, const Config::GuildArenaHubStateConfig& config,
        const GuildsHandler& guilds, const GuildsSeasonHandler& season, const Config::Catalogs& catalogs,
        std::optional<int> guildCrownsAmount);

    const int CharacterLevel;
    const int ArmySizeLimit;

    Ref<Data::ArmyData> GetGuildArmy() const; // At first, it has only the hero of the player's main army.
    Ref<Data::ArmyCollectionData> GetArmyCollection() const;
    Ref<Data::TournamentParametersData> GetTournamentParametersData() const;
    std::vector<const Config::HeroCatalogEntry*> GenerateBackgroundHeroIds(size_t numberOfHeroes) const;

    int GetWeeklySplitCrowns() const;
    int TakeCrownsToAnimate() { return std::exchange(crownsToAnimate, 0); } // returns newly won crowns, but only once
    int GetGuildLeaderboardPlacement() const;                               // -1: not listed. 0: not known yet.
    void UpdateLastSeenGuildLeaderboardPosition(int placement);
    std::optional<DateTime> GetWeekEndDateTime() const;

    std::string GetLocalizedMaxChampionsText() const;
    std::string GetLocalizedCharacterLevelText() const;
    std::string GetLocalizedDailyTournamentsText() const;
    std::string GetLocalizedWeekNumberText() const;
    std::string GetGuildPositionText(int placement) const;

private:
    const UserContext& user;
    const Config::GuildArenaHubStateConfig& config;
    const GuildsHandler& guilds;
    const GuildsSeasonHandler& season;
    const Config::Catalogs& catalogs;
    int crownsToAnimate;
};

}
