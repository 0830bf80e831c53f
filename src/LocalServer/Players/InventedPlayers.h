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
    int number = 0; // Its place among all.
    std::string uid;
    std::string socialId;
    std::string name;
    std::string flag;
    std::string avatarId;
    std::string frameId;
    const InventedGuild* guild = nullptr;
    double skill = 0; // From 0 to 1, each as likely.

    // How much of the game is behind them, from 0 to 1. Many have not got far, but all members have unlocked guilds.
    double Progress() const;
    int PrestigePoints() const { return static_cast<int>(10'000 * Progress()); }
    double Form(int period) const;           // In a season or a week, from 0 to 1. It is always the same.
    int Trophies(RankedSeason season) const; // They rise from hour to hour, until the season ends.
    float WinRate() const { return static_cast<float>(static_cast<int>(38 + 34 * skill * skill)); } // Percent.
};

// Nobody tells a server at home where the player is. The device's language names a country, as a rule.
std::string GetHomeCountry();

// The people of this server: opponents, names on the boards, members of guilds. They are the same in every run.
class InventedPlayers
{
public:
    static constexpr int MembersPerGuild = 10; // At most: the first players have up to three places free in each.
    static constexpr double LeastSkillInGuilds = 0.29; // Guilds need 800 points.

    explicit InventedPlayers(GameServer& server);
    InventedPlayers(const InventedPlayers&) = delete;

    std::vector<InventedGuild> guilds;
    std::vector<InventedPlayer> all;
};

}
