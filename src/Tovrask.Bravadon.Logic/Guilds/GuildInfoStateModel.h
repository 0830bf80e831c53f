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

// A guild as an outsider or a member sees it, and what the player can do about it.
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
    void CopyGuildIdClipboard() const; // of the guild that was shown last

    Data::GuildInfoUiState GetUiState(const Networking::GuildInfoBase& guild) const;
    bool CanJoinGuild(const std::string& guildId) const; // as far as its cooldown goes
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
