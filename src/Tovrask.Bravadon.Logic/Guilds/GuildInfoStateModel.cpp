#include "Tovrask.Bravadon.Logic/Guilds/GuildInfoStateModel.h"

#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Host/Text/ForeignText.h"
#include "Host/Text/RichText.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

GuildInfoStateModel::GuildInfoStateModel(const Config::GuildInfoStateConfig& config, GuildsHandler& guilds,
    const ApplicationContext& application, const UserContext& user)
    : config(config), guilds(guilds), application(application), user(user), leagues(application)
{
}

Data::GuildInfoData GuildInfoStateModel::GetUiViewData(const Ref<GuildInfoFull>& guildInfo)
{
    if (!guildInfo)
        throw ArgumentException("Guild info is null, can't create UI view data", "cachedGuildInfo");

    const GuildInfoBase& guild = *guildInfo->BaseInfo;
    const Localizer& localizer = Localizer::Instance();
    shownGuildId = guild.GuildId; // CopyGuildIdClipboard copies this id.
    return {
        .GuildName = Host::ToShownName(guild.Name),
        .GuildId = guild.GuildId,
        .GuildDescription = Host::ToShownMessage(guildInfo->Description),
        .GuildIdText = localizer.GetText(config.guildIdLocalizationKey, Host::EscapeRichText(guild.GuildId)),
        .RequiredPoints = leagues.GetRequiredPointsText(guild.LeagueRequirement),
        .Location = CountryFlagHelper::GetCountryFlagWithCountryName(guild.CountryFlag),
        .TypeText = GetGuildTypeText(guild.ApplicationType),
        .CanJoinGuild = CanJoinGuild(guild.GuildId),
        .AllGuildMembersText = localizer.GetText(config.allGuildMembersLocalizationKey,
            static_cast<int>(guildInfo->Members.size()), GuildInfoBase::MaximumMembersCount),
        .HasRequiredPoints = HasLeagueRequirement(guild),
        .IsGuildFull = guild.IsFull(),
        .IsGuildInviteOnly =
            guild.ApplicationType == GuildApplicationType::InviteOnly && !guilds.HasGuildInvitation(guild.GuildId),
        .IsCurrentPlayerInGuild = guilds.GetGuild() != nullptr,
        .UiState = GetUiState(guild),
    };
}

void GuildInfoStateModel::CopyGuildIdClipboard() const
{
    if (!shownGuildId.empty())
        Host::Platform::Current().device->CopyText(shownGuildId);
}

Data::GuildInfoUiState GuildInfoStateModel::GetUiState(const GuildInfoBase& guild) const
{
    using enum Data::GuildInfoUiState;
    const GuildsHandler::Membership& membership = guilds.GetCachedMembershipInfo();
    if (membership && membership->IsBanned)
        return GuildsFeatureDisabled;
    if (HasPendingJoinRequests() && membership->PendingJoinGuildRequest()->Guild->GuildId == guild.GuildId)
        return CancelRequest;
    const bool isPlayerInGuild = guilds.GetGuild() && !guilds.GetGuild()->Members.empty();
    if (isPlayerInGuild)
        return membership->GuildId() == guild.GuildId ? PlayersGuild : AlreadyInGuild;

    const bool isJoinable = !guild.IsFull() && HasLeagueRequirement(guild) && CanJoinGuild(guild.GuildId);
    switch (guild.ApplicationType)
    {
    case GuildApplicationType::FreeToJoin:
        return isJoinable ? Join : JoinDisabled;
    case GuildApplicationType::RequiresApproval:
        if (!isJoinable)
            return RequestDisabled;
        return guilds.HasGuildInvitation(guild.GuildId) ? Join : Request;
    case GuildApplicationType::InviteOnly: // An invitation can be declined even if the guild is full.
        return guilds.HasGuildInvitation(guild.GuildId) ? JoinOrCancel : JoinDisabled;
    }
    throw ArgumentException("Cannot figure out UI state for guild.", "ApplicationType");
}

bool GuildInfoStateModel::CanJoinGuild(const std::string& guildId) const
{
    return !guilds.IsDataLoaded() || guilds.HasGuildInvitation(guildId) ||
           !guilds.GetCachedMembershipInfo()->IsCoolingDown(guildId);
}

bool GuildInfoStateModel::HasLeagueRequirement(const GuildInfoBase& guild) const
{
    return guilds.HasGuildInvitation(guild.GuildId) ||
           GetPrestigePoints() >= leagues.GetPrestigePoints(guild.LeagueRequirement);
}

bool GuildInfoStateModel::HasPendingJoinRequests() const
{
    return guilds.IsDataLoaded() && !guilds.GetCachedMembershipInfo()->PendingJoinGuildRequests.empty();
}

int GuildInfoStateModel::GetPrestigePoints() const
{
    return Logic::GetPrestigePoints(*user.CurrentPlayer(), application.Catalogs);
}

std::string GuildInfoStateModel::GetGuildTypeText(GuildApplicationType type) const
{
    switch (type)
    {
    case GuildApplicationType::FreeToJoin:
        return Localizer::Instance().GetText(config.guildApplicationTypeFreeToJoinKey);
    case GuildApplicationType::RequiresApproval:
        return Localizer::Instance().GetText(config.guildApplicationTypeRequiresApprovalKey);
    case GuildApplicationType::InviteOnly:
        return Localizer::Instance().GetText(config.guildApplicationTypeInviteOnlyKey);
    }
    return "";
}

}
