#pragma once

#include "Base/Record.h"
#include "Base/Task.h"

namespace Tovrask::Bravadon::Data
{
struct GuildTournamentCrownsData;
}

namespace Tovrask::Bravadon::Networking
{
struct GuildInfoBase;
}

namespace Tovrask::Bravadon::Logic
{

// Connects tournaments with friends and guilds. This base class is used if there is no SocialContext.
class TournamentSocial
{
public:
    struct GuildWeek
    {
        int Season = 0;
        int Week = 0;
    };

    virtual ~TournamentSocial() = default;

    virtual bool IsLocalMock() const { return false; }
    virtual bool IsRemoteServer() const { return false; }
    virtual std::string GetUserSocialId() const { return {}; }
    // the player's guild in its last known state, or null
    virtual const Networking::GuildInfoBase* GetGuild() const { return nullptr; }
    virtual GuildWeek GetGuildWeek() const { return {}; }
    // the crowns of the player, not of the guild
    virtual std::optional<int> GetWeeklySplitCrowns() const { return std::nullopt; }

    virtual void StartGuildTournament() {}
    virtual void CountForfeit(Task<> report) { Spawn(std::move(report)); }
    virtual void HandleTournamentCrowns(
        const Data::GuildTournamentCrownsData&, std::optional<int> /*previousWeeklySplitCrowns*/)
    {
    }
};

}
