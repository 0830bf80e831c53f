#include "Tovrask.Bravadon.Logic/Guilds/GuildHubModels.h"

#include "Host/Text/ForeignText.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

bool GuildHubStateModel::IsPlayerInTournament() const { return user.CurrentPlayer()->IsInTournament(); }

bool GuildHubStateModel::IsInGuildTournament() const
{
    return IsPlayerInTournament() &&
           application.Tournament.ConfigurationProvider.GetCurrentConfig()->CatalogEntry.IsOfGuilds();
}

// Returns true if the player leads the guild and has not seen all requests to join the guild. These requests are the
// pending invites.
bool GuildHubStateModel::GuildLeaderHasPendingInvites() const
{
    const Ref<GuildMemberData> player = social.Guilds.GetPlayerGuildMemberData();
    const bool isLeader = player && player->RoleId == application.Catalogs.GuildRolesCatalog->generalCatalogEntry->id;
    if (!isLeader)
        return false;

    const List<std::string>& seen = user.CurrentPlayer()->Social->Guilds->SeenIncomingJoinRequests;
    return std::ranges::any_of(social.Guilds.GetCachedJoinRequests(),
        [&](const auto& applicant) { return !seen.Contains(applicant->SocialId); });
}

bool GuildHubStateModel::HasNewGuildChatMessages() const { return social.ChatDataProvider.HasNewMessages(); }

GuildInfoPanelModel GuildInfoPanelModel::GetUiViewData(const GuildInfoFull& guild)
{
    constexpr int UnknownPosition = 1000; // The panel does not show the position, so the true position is not fetched.
    const auto online = std::ranges::count_if(guild.Members, [](const auto& member) { return member->Online(); });
    return {
        .Name = Host::ToShownName(guild.BaseInfo->Name),
        .MembersOnline = Localizer::Instance().GetText("guilds_hub.members_online", static_cast<int>(online)),
        .Position = Localizer::Instance().GetText("trophy_calculation.position_number", UnknownPosition),
    };
}

Data::NoGuildHubData NoGuildHubStateModel::GetViewStateData() const
{
    const GuildsHandler::Membership& membership = guilds.GetCachedMembershipInfo();
    if (!membership)
        return {};

    const Ref<PendingJoinGuildRequestData> request = membership->PendingJoinGuildRequest();
    return {
        .ShowPendingRequests = request && request->ExpirationDateAsLong > DateTime::UtcNow().UnixMilliseconds(),
        .ShowPendingInvitations = !membership->IncomingGuildInvites.empty(),
    };
}

bool NoGuildHubStateModel::HasMultiplePendingInvites() const
{
    return guilds.IsDataLoaded() && guilds.GetCachedMembershipInfo()->IncomingGuildInvites.size() > 1;
}

std::string NoGuildHubStateModel::GetPendingInviteText(const Config::NoGuildHubStateConfig& config) const
{
    return Localizer::Instance().GetText(
        HasMultiplePendingInvites() ? config.pendingInvitesLocalizationKey : config.pendingInviteLocalizationKey);
}

Task<ApiCallResult<>> GuildJoinRequestsPopupStateModel::RejectAllJoinRequests()
{
    std::vector<std::string> socialIds;
    for (const Ref<SocialUserData>& applicant : JoinRequests)
        socialIds.push_back(applicant->SocialId);
    return guilds.RejectJoinRequests(std::move(socialIds));
}

}
