#pragma once

#include "Tovrask.Bravadon.Logic/Social/Mocks/SocialDataMocker.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildResults.h"

namespace Tovrask::Bravadon::Logic
{

Ref<Networking::ShortGuildInfo> ToShortInfo(const Networking::GuildInfoBase& guild);
Ref<Networking::GuildMemberData> ToMember(const Networking::SocialUserData& user, std::string roleId = {});
void SetGuildInfoFromCreateUpdateParams(
    const Networking::CreateUpdateGuildParams& parameters, Networking::GuildInfoFull& guild);

// The guilds of the mock backend. The membership and the leaderboards refer to the records in MockedGuilds and hold no
// copies.
class GuildsDataMocker
{
public:
    using Guild = Ref<Networking::GuildInfoFull>;
    using Result = Ref<Networking::GuildCreateUpdateRequestResult>;

    GuildsDataMocker(int maxMembersPerGuild, const Config::Catalogs& catalogs, SocialDataMocker& people);

    List<Guild> MockedGuilds;
    bool AutoPopulateUserGuildWithMockedUsers = false;
    const Ref<Networking::GuildPlayerMembershipInfo> GuildPlayerMembershipInfo =
        New<Networking::GuildPlayerMembershipInfo>();
    Map<std::string, SocialDataMocker::Users> GuildRequestsByGuildId;
    List<Ref<Networking::GuildInfoBase>> WeeklySplitLeaderboard;
    List<Ref<Networking::GuildInfoBase>> SeasonSplitLeaderboard;
    SocialDataMocker::Users OutgoingGuildInvitations = SocialDataMocker::Users::New();

    // Creates the same twenty guilds in every run; only the applicants differ. Must be called once, after the users
    // were created.
    void GenerateMockGuilds();
    Guild GenerateMockGuild(int number);
    void PopulateGuildWithMockedUsers(Networking::GuildInfoFull& guild, int count);
    Ref<Networking::GuildMemberData> GenerateMockGuildMember(int index, Ref<Networking::ShortGuildInfo> guild);
    void GenerateGuildRequests(const Networking::GuildInfoFull& guild, int amount);
    void GeneratePendingRequest(Ref<Networking::GuildInfoBase> guild, DateTime expiration);
    void GenerateFewInvitesForPlayer();
    void GenerateWeeklySplitLeaderboard(); // Uses the player's guild and the first seven guilds of MockedGuilds.

    Guild FindGuild(std::string_view guildId) const; // null for an unknown id
    const Guild& PlayerGuild() const { return GuildPlayerMembershipInfo->GuildInfo; }
    bool IsUserInGuild() const { return PlayerGuild() != nullptr; }
    std::string GetCurrentUserGuildId() const { return GuildPlayerMembershipInfo->GuildId(); }
    bool IsCurrentUserGuild(std::string_view guildId) const { return GetCurrentUserGuildId() == guildId; }
    Ref<Networking::GuildMemberData> GetGuildMemberDataForCurrentUser() const; // Null without a guild.

    Result CreateGuild(const Networking::CreateUpdateGuildParams& parameters);
    Result CheckGuildParams(const Networking::CreateUpdateGuildParams& parameters) const; // null if they are valid
    void AddUserToGuild(Guild guild);
    void AddSoldier(Networking::GuildInfoFull& guild, Networking::SocialUserData& user);
    static bool RemoveMember(Networking::GuildInfoFull& guild, std::string_view socialId);

    static void UpdateGuildCrowns(Networking::GuildInfoFull& guild); // Never lowers the crowns.
    void UpdateLeaderboards();

private:
    const std::string& GetUnusedName(size_t firstIndex) const;
    void SetPlayerGuild(Guild guild);

    const int maxMembersPerGuild;
    const Config::Catalogs& catalogs;
    SocialDataMocker& people;
    int nextGuildId = 0;
};

}
