#pragma once

#include "LocalServer/GuildSeason/GuildWeek.h"
#include "LocalServer/Social/People.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialDataBackendConfig.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildResults.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"

namespace LocalServer
{

// the roles of guild members
inline const std::string GeneralRole = "general";
inline const std::string SoldierRole = "soldier";

// What a player has done for a guild. It is kept after the player has left. The crowns of invented members are
// calculated from the time. They are stored here only when these members leave.
struct Deeds : Base::Record
{
    Base::Map<int, int> CrownsByWeek;
    Base::Map<std::string, int> RunesByArtifact; // The key "" stands for the fortress.
    Base::Ref<Wire::ArmySchema> Defense;
    RECORD_TYPE
};

struct StoredGuild : Base::Record
{
    Base::Ref<Wire::GuildInfoFull> Info = Base::New<Wire::GuildInfoFull>(); // members have only id, role and join date
    Base::Map<std::string, int64_t> Applicants;                             // time of the application, by player
    Base::Map<std::string, int64_t> Invited;                                // time of the invitation, by player
    Base::Map<std::string, int64_t> NeedsInvitationUntil; // by player; set when a player is kicked or refused
    Base::Map<std::string, Base::Ref<LocalServer::Deeds>> Deeds;
    int Newcomers = 0;                           // how many invented players may still join or apply
    int64_t LastNewcomer = 0;                    // when the last newcomer joined or applied, or the guild was founded
    Base::Ref<Wire::GuildFortressInfo> Fortress; // null until first requested
    Base::Ref<Wire::GuildArmoryInfo> Armory;     // null until first requested
    RECORD_TYPE

    const std::string& Id() const { return Info->BaseInfo->GuildId; }
    bool IsFull() const { return Info->BaseInfo->IsFull(); }
    Base::Ref<Wire::GuildMemberData> Member(std::string_view socialId) const { return Info->TryGetMember(socialId); }
    Base::Ref<Wire::GuildMemberData> General() const;
    LocalServer::Deeds& DeedsOf(const std::string& socialId);
};

struct StoredGuilds : Base::Record
{
    Base::List<Base::Ref<StoredGuild>> All; // The guilds of invented players come first.
    int NextId = 1;
    RECORD_TYPE
};

// All guilds, their members and their crowns. After changing a guild, call Save or Publish.
class GuildRegister
{
public:
    using Permission = Tovrask::Bravadon::BackendConfigs::GuildMemberPermission;

    explicit GuildRegister(GameServer& server);

    static Base::Ref<Tovrask::Bravadon::BackendConfigs::GuildsDataBackendConfig> Permissions();
    static bool May(const StoredGuild& guild, const std::string& socialId, Permission permission);

    const Base::List<Base::Ref<StoredGuild>>& All() const { return guilds->All; }
    StoredGuild* TryGet(std::string_view guildId) const;
    StoredGuild* GuildOf(std::string_view socialId) const;

    // Copies the data of this player's guild to the opponent.
    void CopyGuildOf(const std::string& socialId, Wire::BravadonSnapshotSchema& opponent) const;

    StoredGuild& FoundGuild(const Wire::CreateUpdateGuildParams& parameters, const std::string& founder);
    void Admit(StoredGuild& guild, const std::string& socialId); // also ends the player's applications and invitations
    void Dismiss(StoredGuild& guild, const std::string& socialId, Wire::StatusType reason); // may delete the guild

    void Save() const { guilds.Save(); }
    // Saves all guilds and notifies the members of this guild, except the member `informed`.
    void Publish(const StoredGuild& guild, Wire::MessageTypes news, std::string_view informed = {}) const;

    // These functions return the data for devices. It contains the crowns of one week, and the crowns of the whole
    // season up to that week.
    Base::Ref<Wire::GuildInfoBase> Summarize(const StoredGuild& guild, GuildWeek week = GuildWeek::Current()) const;
    Base::Ref<Wire::GuildInfoFull> Describe(const StoredGuild& guild) const;
    Base::Ref<Wire::GuildMemberData> Describe(const StoredGuild& guild, const Wire::GuildMemberData& member) const;

private:
    void InventGuilds();
    StoredGuild& AddEmptyGuild();
    void InviteBack(StoredGuild& guild, const std::string& socialId);
    void Delete(StoredGuild& guild);
    void Enlist(StoredGuild& guild, const std::string& socialId, int64_t joined);
    void ChooseGeneral(const StoredGuild& guild);
    int CrownsOf(const StoredGuild& guild, GuildWeek week) const;
    int CrownsOf(const StoredGuild& guild, const Wire::GuildMemberData& member, GuildWeek week) const;
    int UnstoredCrowns(const Wire::GuildMemberData& member, GuildWeek week) const;
    void StoreCrowns(StoredGuild& guild, const InventedPlayer& player, int64_t joined) const;

    GameServer& server;
    People& people;
    Kept<StoredGuilds> guilds;
};

}
