#include "Tovrask.Bravadon.Analytics/Guilds/GuildAnalyticHelper.h"

#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"

namespace Tovrask::Bravadon::Analytics
{

using Networking::CreateUpdateGuildParams;
using Networking::GuildApplicationType;

namespace
{

void SetGuildInfo(Schema::BaseCreateGuildEventInfo& info, const CreateUpdateGuildParams& guild)
{
    const Networking::GuildCrestData& crest = guild.CrestData;
    info.Crest = crest.FrameId + "_" + crest.PatternId + "_" + crest.IconId;
    info.Name = guild.Name;
    info.Description = guild.Description;
    info.Location = guild.CountryFlag;
    info.Type = GetApplicationTypeString(guild.ApplicationType);
    info.MinLeague = guild.LeagueRequirement;
}

List<std::string> GetChangesList(const CreateUpdateGuildParams& before, const CreateUpdateGuildParams& after)
{
    const std::pair<const char*, bool> comparisons[] = {
        {"name", before.Name == after.Name},
        {"crest", before.CrestData == after.CrestData},
        {"description", before.Description == after.Description},
        {"location", before.CountryFlag == after.CountryFlag},
        {"type", before.ApplicationType == after.ApplicationType},
        {"minLeague", before.LeagueRequirement == after.LeagueRequirement},
    };
    auto changes = List<std::string>::New();
    for (const auto& [name, isSame] : comparisons)
    {
        if (!isSame)
            changes.Add(name);
    }
    return changes;
}

}

const char* GetApplicationTypeString(GuildApplicationType type)
{
    switch (type)
    {
    case GuildApplicationType::FreeToJoin:
        return "open";
    case GuildApplicationType::RequiresApproval:
        return "request-only";
    case GuildApplicationType::InviteOnly:
        return "closed";
    }
    throw ArgumentException("Analytics does not know this way of joining a guild.", "type");
}

Ref<Schema::BaseCreateGuildEventInfo> GetGuildCreationSubmitInfo(const CreateUpdateGuildParams& guild)
{
    const auto info = New<Schema::BaseCreateGuildEventInfo>();
    SetGuildInfo(*info, guild);
    return info;
}

Ref<Schema::CreateGuildEventInfo> GetGuildCreationSubmitInfo(const Networking::GuildEditedCreatedEventParams& guild)
{
    const auto info = New<Schema::CreateGuildEventInfo>();
    SetGuildInfo(*info, Need(guild.Guild));
    info->GuildId = guild.GuildId;
    return info;
}

Ref<Schema::EditGuildInfo> GetEditGuildInfo(const Networking::GuildEditPairEventParams& guilds)
{
    const auto info = New<Schema::EditGuildInfo>();
    info->ChangedParams = GetChangesList(Need(guilds.OldGuildInfo), Need(guilds.NewGuildInfo));
    info->Old = GetGuildCreationSubmitInfo(*guilds.OldGuildInfo);
    info->New = GetGuildCreationSubmitInfo(*guilds.NewGuildInfo);
    return info;
}

Ref<Schema::GuildsSearchEventInfo> GetGuildSearchInfo(int numberOfResults, const std::string& searchText)
{
    const auto info = New<Schema::GuildsSearchEventInfo>();
    info->SearchString = searchText;
    info->ListLength = numberOfResults;
    return info;
}

Ref<Schema::GuildAdvancedSearchInputInfo> GetGuildAdvancedSearchInfo(
    const Networking::SearchGuildParams& search, int numberOfResults)
{
    const auto info = New<Schema::GuildAdvancedSearchInputInfo>();
    info->ListLength = numberOfResults;
    info->SearchInput = New<Schema::SearchInput>();
    info->SearchInput->Location = search.CountryFlag;
    info->SearchInput->MinLeague = search.LeagueRequirement;
    info->SearchInput->MinMembers = search.MinimalMembers;
    info->SearchInput->ShowJoinableGuilds = search.OnlyCanJoin ? "on" : "off";
    return info;
}

}
