#pragma once

#include "Tovrask.Bravadon.Logic/Guilds/Search/LeagueRequirements.h"
#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"

namespace Tovrask::Bravadon::Config
{
struct GuildsSearchStateConfig;
}

namespace Tovrask::Bravadon::Logic
{

class GuildsHandler;
class UserContext;

struct SearchGuildParamsHelper
{
    static constexpr const char* DefaultLeagueId = "ForestLeague";

    static Networking::SearchGuildParams GetNewDefaultParameters()
    {
        return {.MinimalMembers = 1, .LeagueRequirement = DefaultLeagueId};
    }
    static bool AreDefaultParams(const Networking::SearchGuildParams& filter)
    {
        return filter == GetNewDefaultParameters();
    }
    static bool AreAdvancedParams(
        std::optional<Networking::SearchGuildParams> filter); // True if more than the search text is changed.
};

class GuildsSearchModel : public TaskOwner
{
public:
    GuildsSearchModel(const Config::GuildsSearchStateConfig& config, const ApplicationContext& application,
        const UserContext& user, GuildsHandler& guildsHandler, CountryFlagHelper flags);

    std::vector<Ref<Networking::GuildInfoBase>> Guilds; // the results of the last search, empty if it failed

    Task<ApiCallResult<>> GetResults(std::optional<Networking::SearchGuildParams> filter);
    static void SetDefaultParameters(Networking::SearchGuildParams& filter); // sets only OnlyCanJoin and MinimalMembers
    static bool ShouldSendAdvancedSearchAnalitics(const std::optional<Networking::SearchGuildParams>& filter);

    bool IsGuildAvailableToJoin(const Networking::GuildInfoBase& guild) const;
    bool DoesPlayerHaveEnoughPrestigePoints(const Networking::GuildInfoBase& guild) const;
    bool CanUserCreateGuild() const;

    std::string GetGuildCreationRequirementNotMetText() const;
    std::string GetMembersText(int memberCount, int maximumMembersCount) const;
    static std::string GetGuildSeasonPointsText(const Networking::GuildInfoBase& guild)
    {
        return std::to_string(guild.SeasonCrowns);
    }
    std::string GetProcessedFlagSpriteText(std::string_view countryFlag) const
    {
        return flags.GetFlagIconProcessedText(countryFlag);
    }

private:
    int PointsToCreateGuild() const;

    const Config::GuildsSearchStateConfig& config;
    const ApplicationContext& application;
    const UserContext& user;
    GuildsHandler& guildsHandler;
    const CountryFlagHelper flags;
    const LeagueRequirements leagues;
};

}
