#include "LocalServer/Guilds/GuildRegister.h"

#include "LocalServer/Guilds/GuildChat.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildInfoMockUserData.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildsDataMocker.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Wire;

RECORD(Deeds, Record, FIELD(CrownsByWeek), FIELD(RunesByArtifact), FIELD(Defense))

RECORD(StoredGuild, Record,
    FIELD(Info),
    FIELD(Applicants),
    FIELD(Invited),
    FIELD(Unwelcome),
    FIELD(Deeds),
    FIELD(Newcomers),
    FIELD(NextNewcomer),
    FIELD(Fortress),
    FIELD(Armory))

RECORD(StoredGuilds, Record, FIELD(All), FIELD(NextId))

namespace
{

const std::string GeneralRole = "general";
const std::string SoldierRole = "soldier";
constexpr int64_t Hour = 3'600'000;
constexpr int NewcomersOfANewGuild = 14;

// Invented players win their crowns hour by hour. For comparison: a real player who plays every tournament usually wins
// 50 to 200 crowns in a week.
int InventCrowns(const InventedPlayer& player, GuildWeek week, int64_t joined)
{
    const int64_t from = std::max(joined, week.Start().UnixMilliseconds());
    const int64_t hours = std::max<int64_t>(0, std::min(Now(), week.End().UnixMilliseconds()) - from) / Hour;
    const double crowns = 20 + 100 * player.skill + 60 * player.Form(week.number);
    return static_cast<int>(crowns * static_cast<double>(hours) / (7 * 24));
}

int BookedCrowns(const StoredGuild& guild, const std::string& socialId, GuildWeek week)
{
    const Ref<Deeds>* deeds = guild.Deeds.TryGet(socialId);
    const int* crowns = deeds ? (*deeds)->CrownsByWeek.TryGet(week.number) : nullptr;
    return crowns ? *crowns : 0;
}

}

Ref<GuildMemberData> StoredGuild::General() const
{
    const auto found = std::ranges::find(Info->Members, GeneralRole, [](const auto& member) { return member->RoleId; });
    return found == Info->Members.end() ? nullptr : *found;
}

Deeds& StoredGuild::DeedsOf(const std::string& socialId)
{
    Ref<LocalServer::Deeds>& deeds = Deeds[socialId];
    return *(deeds = deeds ? deeds : New<LocalServer::Deeds>());
}

GuildRegister::GuildRegister(GameServer& server)
    : server(server), people(server.Feature<People>()), guilds(server.files, "guilds")
{
    guilds->All.RemoveIf(
        // In older versions, killing the game could leave an empty guild.
        [](const auto& guild) { return guild->Info->Members.empty(); });
    if (guilds->All.empty())
        InventGuilds();
}

Ref<BackendConfigs::GuildsDataBackendConfig> GuildRegister::Permissions()
{
    using enum BackendConfigs::GuildMemberPermission;
    const auto config = New<BackendConfigs::GuildsDataBackendConfig>();
    config->PermissionsConfig = {{SoldierRole, {Invite}}, {GeneralRole, {EditGuild, Kick, Invite, EditJoinRequests}}};
    return config;
}

bool GuildRegister::May(const StoredGuild& guild, const std::string& socialId, Permission permission)
{
    const Ref<GuildMemberData> member = guild.Member(socialId);
    return member && Permissions()->PermissionsConfig.At(member->RoleId).Contains(permission);
}

StoredGuild* GuildRegister::TryGet(std::string_view guildId) const
{
    const auto found = std::ranges::find_if(All(), [&](const auto& guild) { return guild->Id() == guildId; });
    return found == All().end() ? nullptr : found->Get();
}

StoredGuild* GuildRegister::GuildOf(std::string_view socialId) const
{
    const auto found = std::ranges::find_if(All(), [&](const auto& guild) { return !!guild->Member(socialId); });
    return found == All().end() ? nullptr : found->Get();
}

void GuildRegister::Introduce(const std::string& socialId, BravadonSnapshotSchema& opponent) const
{
    const StoredGuild* guild = GuildOf(socialId);
    opponent.GuildId = opponent.GuildName = "";
    opponent.GuildCrest = nullptr;
    if (!guild)
        return;

    const GuildInfoBase& info = *guild->Info->BaseInfo;
    opponent.GuildId = info.GuildId;
    opponent.GuildName = info.Name;
    opponent.GuildCrest = New<GuildCrestSchema>();
    opponent.GuildCrest->FrameId = info.CrestData.FrameId;
    opponent.GuildCrest->IconId = info.CrestData.IconId;
    opponent.GuildCrest->PatternId = info.CrestData.PatternId;
}

StoredGuild& GuildRegister::Found(const CreateUpdateGuildParams& parameters, const std::string& founder)
{
    StoredGuild& guild = Add();
    Logic::SetGuildInfoFromCreateUpdateParams(parameters, *guild.Info);
    guild.Info->GuildCreationTimestamp = guild.NextNewcomer = Now();
    guild.Newcomers = NewcomersOfANewGuild;
    Admit(guild, founder);
    return guild;
}

void GuildRegister::Admit(StoredGuild& guild, const std::string& socialId)
{
    Enlist(guild, socialId, Now()); // Must come first, because each Publish also saves the guilds.
    for (const Ref<StoredGuild>& other : All())
    {
        if (other->Applicants.Remove(socialId))
            Publish(*other, MessageTypes::RefreshGuildJoinRequests);
        if (other->Invited.Remove(socialId))
            Publish(*other, MessageTypes::RefreshGuildInvites);
    }
    Publish(guild, MessageTypes::RefreshGuildPlayerMembershipInfo);
    server.Feature<GuildChat>().Announce(guild, *guild.Member(socialId), StatusType::Joined);
}

// If the general leaves, a real player becomes general before an invented one. What members have won stays with the
// guild. The guild is deleted when its last member leaves.
void GuildRegister::Dismiss(StoredGuild& guild, const std::string& socialId, StatusType reason)
{
    const Ref<GuildMemberData> member = guild.Member(socialId);
    if (const InventedPlayer* player = people.TryGetInvented(socialId))
        Book(guild, *player, member->JoinedTimestamp);
    Logic::GuildsDataMocker::RemoveMember(*guild.Info, socialId);
    people.Tell(socialId, MessageTypes::RefreshGuildPlayerMembershipInfo);

    const auto& members = guild.Info->Members;
    if (members.empty())
    {
        const Ref<StoredGuild> ended(&guild);
        guilds->All.Remove(ended);
        Save();
        for (const auto* waiting : {&ended->Applicants, &ended->Invited})
            for (const auto& [other, since] : *waiting)
                people.Tell(other, MessageTypes::RefreshGuildPlayerMembershipInfo);
        return;
    }
    server.Feature<GuildChat>().Announce(guild, *member, reason);
    if (member->RoleId == GeneralRole)
    {
        const auto real =
            std::ranges::find_if(members, [&](const auto& other) { return people.TryGetAccount(other->SocialId); });
        const Ref<GuildMemberData> heir = real == members.end() ? members.front() : *real;
        heir->RoleId = GeneralRole;
        server.Feature<GuildChat>().Announce(guild, *heir, StatusType::Promoted);
    }
    // The player may have left by mistake. An invented general invites nobody twice, so the player gets a new
    // invitation here.
    if (reason == StatusType::Left && guild.Info->BaseInfo->ApplicationType == GuildApplicationType::InviteOnly &&
        people.TryGetInvented(guild.General()->SocialId))
        guild.Invited[socialId] = Now();
    Publish(guild, MessageTypes::RefreshGuildPlayerMembershipInfo);
}

void GuildRegister::Publish(const StoredGuild& guild, MessageTypes news, std::string_view informed) const
{
    Save();
    for (const Ref<GuildMemberData>& member : guild.Info->Members)
    {
        if (member->SocialId != informed)
            people.Tell(member->SocialId, news);
    }
}

Ref<GuildInfoBase> GuildRegister::Summarize(const StoredGuild& guild, GuildWeek week) const
{
    const Ref<GuildInfoBase> summary = Clone(guild.Info->BaseInfo);
    for (GuildWeek counted = week.FirstOfSeason(); counted.number <= week.number; ++counted.number)
    {
        summary->WeeklySplitCrowns = 0;
        for (const auto& [socialId, deeds] : guild.Deeds)
            summary->WeeklySplitCrowns += BookedCrowns(guild, socialId, counted);
        for (const Ref<GuildMemberData>& member : guild.Info->Members)
            if (const InventedPlayer* player = people.TryGetInvented(member->SocialId))
                summary->WeeklySplitCrowns += InventCrowns(*player, counted, member->JoinedTimestamp);
        summary->SeasonCrowns += summary->WeeklySplitCrowns;
    }
    return summary;
}

Ref<GuildInfoFull> GuildRegister::Describe(const StoredGuild& guild) const
{
    const Ref<GuildInfoFull> info = Clone(guild.Info);
    info->BaseInfo = Summarize(guild);
    for (Ref<GuildMemberData>& member : info->Members)
        member = Describe(guild, *member);
    return info;
}

Ref<GuildMemberData> GuildRegister::Describe(const StoredGuild& guild, const GuildMemberData& member) const
{
    const Ref<SocialUserData> profile = people.ProfileOf(member.SocialId);
    const Ref<GuildMemberData> described = profile ? Logic::ToMember(*profile, member.RoleId) : Clone(&member);
    described->JoinedTimestamp = member.JoinedTimestamp;
    described->SocialActivity = people.StatusOf(member.SocialId);
    const GuildWeek current = GuildWeek::Current();
    for (GuildWeek week = current.FirstOfSeason(); week.number <= current.number; ++week.number)
        described->SeasonCrowns += described->WeeklySplitCrowns = CrownsOf(guild, member, week);
    return described;
}

void GuildRegister::InventGuilds()
{
    using enum GuildApplicationType;
    constexpr GuildApplicationType Doors[] = {FreeToJoin, FreeToJoin, RequiresApproval, FreeToJoin, InviteOnly};
    constexpr const char* Leagues[] = {
        "ForestLeague", "ForestLeague", "LightLeague", "ForestLeague", "ForestLeague", "LavaLeague", "ForestLeague"};

    const InventedPlayers& invented = server.Feature<InventedPlayers>();
    for (const InventedGuild& model : invented.guilds)
    {
        const size_t number = guilds->All.size();
        StoredGuild& guild = Add();
        GuildInfoBase& info = *guild.Info->BaseInfo;
        info.Name = model.name;
        info.CountryFlag = model.flag;
        info.CrestData = {model.crestFrameId, model.crestIconId, model.crestPatternId};
        info.ApplicationType = Doors[number % std::size(Doors)];
        info.LeagueRequirement = Leagues[number % std::size(Leagues)];
        // The mock's description of the first guild would offend players.
        guild.Info->Description = number == 0
                                      ? "We are small, but we stick together!"
                                      : std::string(Logic::GuildInfoMockUserData::MockGuildDescriptions.at(number));
        for (const InventedPlayer& player : invented.all)
            if (player.guild == &model)
                Enlist(guild, player.socialId, GuildWeek().Start().UnixMilliseconds());
    }
}

StoredGuild& GuildRegister::Add()
{
    guilds->All.Add(New<StoredGuild>());
    guilds->All.back()->Info->BaseInfo->GuildId = std::to_string(guilds->NextId++);
    return *guilds->All.back();
}

void GuildRegister::Enlist(StoredGuild& guild, const std::string& socialId, int64_t time)
{
    const auto member = New<GuildMemberData>();
    member->SocialId = socialId;
    member->RoleId = guild.Info->Members.empty() ? GeneralRole : SoldierRole;
    member->JoinedTimestamp = time;
    guild.Info->Members.Add(member);
    ++guild.Info->BaseInfo->MemberCount;
}

int GuildRegister::CrownsOf(const StoredGuild& guild, const GuildMemberData& member, GuildWeek week) const
{
    const InventedPlayer* player = people.TryGetInvented(member.SocialId);
    return BookedCrowns(guild, member.SocialId, week) +
           (player ? InventCrowns(*player, week, member.JoinedTimestamp) : 0);
}

void GuildRegister::Book(StoredGuild& guild, const InventedPlayer& player, int64_t joined) const
{
    for (GuildWeek week; week.number <= GuildWeek::Current().number; ++week.number)
        if (const int crowns = InventCrowns(player, week, joined))
            guild.DeedsOf(player.socialId).CrownsByWeek[week.number] += crowns;
}

}
