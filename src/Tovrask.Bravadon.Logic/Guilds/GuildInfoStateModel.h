#pragma once

#include "Tovrask.Bravadon.Data/Guilds/GuildViewData.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/Search/LeagueRequirements.h"

namespace Tovrask::Bravadon::Config
{
struct GuildInfoStateConfig;
}

namespace Tovrask::Bravadon::Logic
{

// The page of any guild, with the actions that the player can choose.
class GuildInfoStateModel
{
public:
    GuildInfoStateModel(const Config::GuildInfoStateConfig& config, GuildsHandler& guilds,
        const ApplicationContext& application, const UserContext& user);

    GuildsHandler::Answer<Networking::GuildInfoFull> GetGuildInfoAsync(const std::string& guildId)
    {
        return guilds.GetGuildInfoAsync(guildId);
    }
    Data::GuildInfoData GetUiViewData(const Ref<Networking::GuildInfoFull>& guildInfo);
    void CopyGuildIdClipboard() const; // copies the id of the guild that was shown last

    Data::GuildInfoUiState GetUiState(const Networking::GuildInfoBase& guild) const;
    bool CanJoinGuild(const std::string& guildId) const; // false while a cooldown forbids joining this guild
    bool HasLeagueRequirement(const Networking::GuildInfoBase& guild) const;
    bool HasPendingJoinRequests() const;
    int GetPrestigePoints() const;
    std::string GetGuildTypeText(Networking::GuildApplicationType type) const;

private:
    const Config::GuildInfoStateConfig& config;
    GuildsHandler& guilds;
    const ApplicationContext& application;
    const UserContext& user;
    const LeagueRequirements leagues;
    std::string shownGuildId;
};

}
