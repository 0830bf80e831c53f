#include "Tovrask.Bravadon.Logic/Guilds/GuildLobbyStateModel.h"

#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Host/Text/ForeignText.h"
#include "Host/Text/RichText.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildPermissionsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

bool MemberHasEditGuildPermissions(SocialContext& social)
{
    const Ref<GuildMemberData> member = social.Guilds.GetPlayerGuildMemberData();
    return member && social.GuildPermissions.HasEditGuildPermission(RoleOf(*member));
}

std::vector<Ref<GuildMemberData>> GetMembersInOrder(const GuildInfoFull& guild, const Config::GuildRolesCatalog& roles)
{
    std::vector<Ref<GuildMemberData>> members(guild.Members.begin(), guild.Members.end());
    std::ranges::stable_sort(members, std::greater(),
        [&](const Ref<GuildMemberData>& member)
        {
            return std::tuple(member->RoleId == roles.generalCatalogEntry->id,
                member->RoleId == roles.soldierCatalogEntry->id, member->SeasonCrowns);
        });
    return members;
}

GuildLobbyStateModel::GuildLobbyStateModel(
    const Config::GuildLobbyStateConfig& config, const UserContext& user, const ApplicationContext& application)
    : config(config), social(Need(application.Social)), hub(user, application, social)
{
    social.Guilds.UpdateJoinRequests();
}

bool GuildLobbyStateModel::TryCacheGuildInfo()
{
    const Ref<GuildMemberData> player = social.Guilds.GetPlayerGuildMemberData();
    if (!player)
        return false;

    guild = social.Guilds.GetGuild();
    member = player;
    return true;
}

Data::GuildLobbyViewData GuildLobbyStateModel::GetViewData() const
{
    const GuildInfoBase& base = *GetFullGuildInfo().BaseInfo;
    const Localizer& localizer = Localizer::Instance();
    return {
        .GuildIdText = localizer.GetText(config.guildIdLocalizationKey, Host::EscapeRichText(base.GuildId)),
        .GuildDescription = Host::ToShownMessage(guild->Description),
        .MemberCountText = localizer.GetText(
            config.guildMemberCountLocalizationKey, base.MemberCount, GuildInfoBase::MaximumMembersCount),
        .IsEditEnabled = social.GuildPermissions.HasEditGuildPermission(RoleOf(*member)),
        .JoinButtonNotificationActive = hub.GuildLeaderHasPendingInvites(),
        .ShowInviteButton = !base.IsFull(),
    };
}

bool GuildLobbyStateModel::ShouldShowJoinRequests() const
{
    return member && social.GuildPermissions.HasEditJoinRequestsPermission(RoleOf(*member)) &&
           !social.Guilds.GetCachedJoinRequests().empty();
}

void GuildLobbyStateModel::CopyGuildIdClipboard() const
{
    Host::Platform::Current().device->CopyText(GetFullGuildInfo().BaseInfo->GuildId);
}

bool GuildLeavePopupModel::IsPlayerGeneral() const
{
    const Ref<GuildMemberData> member = guilds.GetPlayerGuildMemberData();
    return member && member->RoleId == roles.generalCatalogEntry->id;
}

bool GuildLeavePopupModel::IsPlayerLastGuildMember() const
{
    return guilds.GetGuild() && guilds.GetGuild()->Members.size() == 1;
}

const Config::GuildRoleCatalogEntry& GuildLeavePopupModel::GetRoleOfTexts() const
{
    return Need(IsPlayerGeneral() && IsPlayerLastGuildMember() ? roles.generalCatalogEntry : roles.soldierCatalogEntry);
}

}
