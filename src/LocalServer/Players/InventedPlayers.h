#pragma once

#include "LocalServer/GameServer.h"
#include "LocalServer/RankedMode/RankedSeason.h"

namespace LocalServer
{

struct InventedGuild
{
    std::string name;
    std::string flag;
    std::string crestFrameId;
    std::string crestIconId;
    std::string crestPatternId;
};

struct InventedPlayer
{
    int number = 0; // index in `all`
    std::string uid;
    std::string socialId;
    std::string name;
    std::string flag;
    std::string avatarId;
    std::string frameId;
    const InventedGuild* guild = nullptr;
    double skill = 0; // from 0 to 1, evenly distributed

    // Returns how much of the game the player has finished, from 0 to 1. Many players have not got far, but all members
    // of guilds have unlocked guilds.
    double Progress() const;
    int PrestigePoints() const { return static_cast<int>(10'000 * Progress()); }
    double Form(int period) const;           // performance in a season or week, from 0 to 1; the same in every call
    int Trophies(RankedSeason season) const; // rises from hour to hour until the season ends
    float WinRate() const { return static_cast<float>(static_cast<int>(38 + 34 * skill * skill)); } // Percent.
};

// Returns the country from the device's language setting, which usually contains one. A server on the player's own
// device has no other way to find the country.
std::string GetHomeCountry();

// The players that this server invents: opponents, names on the leaderboards, and members of guilds. They are the same
// in every run.
class InventedPlayers
{
public:
    // the highest number of members in a guild; up to three places in each guild stay free
    static constexpr int MembersPerGuild = 10;
    static constexpr double LeastSkillInGuilds = 0.29; // enough for the 800 points that unlock guilds

    explicit InventedPlayers(GameServer& server);
    InventedPlayers(const InventedPlayers&) = delete;

    std::vector<InventedGuild> guilds;
    std::vector<InventedPlayer> all;
};

}
