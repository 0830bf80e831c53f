#pragma once

#include "LocalServer/GuildSeason/GuildWeek.h"
#include "LocalServer/Social/People.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialDataBackendConfig.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildResults.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"

namespace LocalServer
{

// What somebody has done for a guild. It stays when they leave. Invented members win their crowns by the hour, and only
// those of former ones stand here.
struct Deeds : Base::Record
{
    Base::Map<int, int> CrownsByWeek;
    Base::Map<std::string, int> RunesByArtifact; // Those for the fortress under "".
    Base::Ref<Wire::ArmySchema> Defense;
    RECORD_TYPE
};

struct StoredGuild : Base::Record
{
    Base::Ref<Wire::GuildInfoFull> Info = Base::New<Wire::GuildInfoFull>(); // Of members only id, role and date.
    Base::Map<std::string, int64_t> Applicants;                             // Since when.
    Base::Map<std::string, int64_t> Invited;                                // Since when.
    Base::Map<std::string, int64_t> Unwelcome;                              // Until when.
    Base::Map<std::string, Base::Ref<LocalServer::Deeds>> Deeds;
    int Newcomers = 0;                           // So many invented people may still knock.
    int64_t NextNewcomer = 0;                    // When the last one has knocked, or the guild was founded.
    Base::Ref<Wire::GuildFortressInfo> Fortress; // Null until somebody looks.
    Base::Ref<Wire::GuildArmoryInfo> Armory;     // Null until somebody looks.
    RECORD_TYPE

    const std::string& Id() const { return Info->BaseInfo->GuildId; }
    bool IsFull() const { return Info->BaseInfo->IsFull(); }
    Base::Ref<Wire::GuildMemberData> Member(std::string_view socialId) const { return Info->TryGetMember(socialId); }
    Base::Ref<Wire::GuildMemberData> General() const;
    LocalServer::Deeds& DeedsOf(const std::string& socialId);
};

struct StoredGuilds : Base::Record
{
    Base::List<Base::Ref<StoredGuild>> All; // Those of the invented people first.
    int NextId = 1;
    RECORD_TYPE
};

// All guilds, their members and their crowns. Whoever changes one saves or publishes it.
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

    void Introduce(const std::string& socialId, Wire::BravadonSnapshotSchema& opponent) const; // with their guild

    StoredGuild& Found(const Wire::CreateUpdateGuildParams& parameters, const std::string& founder);
    void Admit(StoredGuild& guild, const std::string& socialId); // It ends all applications and invitations.
    void Dismiss(StoredGuild& guild, const std::string& socialId, Wire::StatusType reason); // It may end the guild.

    void Save() const { guilds.Save(); }
    // Saves, and tells the members, but for one who knows it already.
    void Publish(const StoredGuild& guild, Wire::MessageTypes news, std::string_view informed = {}) const;

    // As devices get them, with the crowns of that week and of its season until then.
    Base::Ref<Wire::GuildInfoBase> Summarize(const StoredGuild& guild, GuildWeek week = GuildWeek::Current()) const;
    Base::Ref<Wire::GuildInfoFull> Describe(const StoredGuild& guild) const;
    Base::Ref<Wire::GuildMemberData> Describe(const StoredGuild& guild, const Wire::GuildMemberData& member) const;

private:
    void InventGuilds();
    StoredGuild& Add();
    void Enlist(StoredGuild& guild, const std::string& socialId, int64_t time);
    int CrownsOf(const StoredGuild& guild, const Wire::GuildMemberData& member, GuildWeek week) const;
    void Book(StoredGuild& guild, const InventedPlayer& player, int64_t joined) const;

    GameServer& server;
    People& people;
    Kept<StoredGuilds> guilds;
};

}
