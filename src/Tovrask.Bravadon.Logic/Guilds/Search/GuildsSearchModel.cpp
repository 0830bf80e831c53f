#include "Tovrask.Bravadon.Logic/Guilds/Search/GuildsSearchModel.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Guilds/GuildsConfig.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

bool SearchGuildParamsHelper::AreAdvancedParams(std::optional<SearchGuildParams> filter)
{
    if (!filter)
        return false;

    filter->Query.clear(); // The searched text is not an advanced parameter.
    return !AreDefaultParams(*filter);
}

GuildsSearchModel::GuildsSearchModel(const Config::GuildsSearchStateConfig& config,
    const ApplicationContext& application, const UserContext& user, GuildsHandler& guildsHandler,
    CountryFlagHelper flags)
    : config(config),
      application(application),
      user(user),
      guildsHandler(guildsHandler),
      flags(std::move(flags)),
      leagues(application)
{
}

// Stores the found guilds in `Guilds`.
Task<ApiCallResult<>> GuildsSearchModel::GetResults(std::optional<SearchGuildParams> filter)
{
    const auto result = co_await guildsHandler.SearchGuilds(filter);
    Guilds.assign(result.Response.begin(), result.Response.end());
    const GuildsHandler::Membership& membership = guildsHandler.GetCachedMembershipInfo();
    const bool onlyCanJoin = filter && filter->OnlyCanJoin;
    if (onlyCanJoin && membership)
    {
        // During the cooldown of a guild, the player cannot join this guild again.
        std::erase_if(
            Guilds, [&](const Ref<GuildInfoBase>& guild) { return membership->IsCoolingDown(guild->GuildId); });
    }
    co_return result.WithoutData();
}

// The other parameters of the filter stay as they are.
void GuildsSearchModel::SetDefaultParameters(SearchGuildParams& filter)
{
    const SearchGuildParams defaults = SearchGuildParamsHelper::GetNewDefaultParameters();
    filter.OnlyCanJoin = defaults.OnlyCanJoin;
    filter.MinimalMembers = defaults.MinimalMembers;
}

bool GuildsSearchModel::ShouldSendAdvancedSearchAnalitics(const std::optional<SearchGuildParams>& filter)
{
    if (!filter)
        return false;

    const bool hasCountry = filter->CountryFlag.find_first_not_of(' ') != std::string::npos;
    const bool hasLeague = filter->LeagueRequirement != SearchGuildParamsHelper::DefaultLeagueId;
    const bool hasMinimalMembers = filter->MinimalMembers > 1; // Every guild has a member.
    return hasCountry || hasLeague || hasMinimalMembers || filter->OnlyCanJoin;
}

bool GuildsSearchModel::IsGuildAvailableToJoin(const GuildInfoBase& guild) const
{
    return !guild.IsFull() && (guild.ApplicationType != GuildApplicationType::InviteOnly ||
                                  guildsHandler.HasGuildInvitation(guild.GuildId));
}

bool GuildsSearchModel::DoesPlayerHaveEnoughPrestigePoints(const GuildInfoBase& guild) const
{
    return leagues.GetPrestigePoints(user.CurrentPlayer()->League->ActiveLeagueId) >=
           leagues.GetPrestigePoints(guild.LeagueRequirement);
}

bool GuildsSearchModel::CanUserCreateGuild() const
{
    return GetPrestigePoints(*user.CurrentPlayer(), application.Catalogs) >= PointsToCreateGuild();
}

std::string GuildsSearchModel::GetGuildCreationRequirementNotMetText() const
{
    return Localizer::Instance().GetText(config.guildCreationRequirementNotMetKey, PointsToCreateGuild(),
        "<sprite name=" + config.PrestigePointsSpriteText() + ">");
}

std::string GuildsSearchModel::GetMembersText(int memberCount, int maximumMembersCount) const
{
    return Localizer::Instance().GetText(config.membersLocalizationKey, memberCount, maximumMembersCount);
}

int GuildsSearchModel::PointsToCreateGuild() const
{
    return application.Configurations.Get(&BackendConfigs::CdnItemConfigs::GuildsConfig)->GuildCreateUnlockAmount;
}

}
