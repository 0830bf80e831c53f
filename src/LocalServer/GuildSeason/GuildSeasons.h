#pragma once

#include "LocalServer/Guilds/GuildRegister.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct TournamentModifierConfig;
}

namespace LocalServer
{

// The guild arena: its calendar, the crowns of its tournaments, and the leaderboards. No work is needed when a week
// ends, because the leaderboard of a week is calculated from the crowns that were won in it.
class GuildSeasons
{
public:
    explicit GuildSeasons(GameServer& server);

    void NoteSearch(const std::string& uid) const; // called when the player searches for guild opponents

private:
    struct Period
    {
        bool isSeason; // otherwise a week
        bool hasEnded;
    };

    Answer Configuration(const Request& request) const;
    Base::Ref<Tovrask::Bravadon::BackendConfigs::TournamentModifierConfig> BonusOf(GuildWeek week) const;
    Answer CountTournament(const Request& request);
    void AddCrowns(StoredGuild& guild, const std::string& player, int crowns) const;
    // Throws if there is no board for the requested week. The answer is then 400.
    static GuildWeek RequestedWeek(Period period, const Request& request);
    Answer Board(Period period, const Request& request) const;
    std::vector<const StoredGuild*> RivalsOf(const StoredGuild& own, GuildWeek week, bool isSeason) const;
    int TournamentsPerDay() const;

    GameServer& server;
    People& people;
};

}
