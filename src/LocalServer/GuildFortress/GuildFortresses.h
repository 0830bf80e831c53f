#pragma once

#include "LocalServer/Guilds/GuildRegister.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct GuildBlacksmithBackendConfig;
}

namespace LocalServer
{

// Fortress, armory, raids and quests of each guild.
class GuildFortresses
{
public:
    explicit GuildFortresses(GameServer& server);

private:
    GuildRegister& Guilds() const { return server.Feature<GuildRegister>(); }

    // If the player has no guild, or if the requested guild does not exist, the request is answered with status 400.
    StoredGuild& GuildOf(const Request& request) const;
    StoredGuild& GuildAskedFor(const Request& request) const;
    const Tovrask::Bravadon::BackendConfigs::GuildBlacksmithBackendConfig& Schedule() const;

    // Return the guild's own data, and generate it on the first call.
    Wire::GuildFortressInfo& StoredFortress(StoredGuild& guild) const;
    const Base::Ref<Wire::GuildArmoryInfo>& StoredArmory(StoredGuild& guild) const;

    // Return copies for this player, with the runes that the player has given.
    Base::Ref<Wire::GuildFortressInfo> FortressOf(StoredGuild& guild, const std::string& player) const;
    Base::Ref<Wire::GuildArmoryInfo> ArmoryOf(StoredGuild& guild, const std::string& player) const;
    Answer FortressAnswer(StoredGuild& guild, const std::string& player) const;
    // Returns null if the member has not set a defence yet.
    Base::Ref<Wire::GuildFortressDefenseShortInfo> DefenseSummaryOf(
        const StoredGuild& guild, const Wire::GuildMemberData& member) const;

    Answer Defense(const Request& request) const;
    Answer SetDefense(const Request& request);
    Answer Donate(const Request& request);
    Answer Contribute(const Request& request);
    bool CanBeCrafted(const std::string& artifactId) const;
    Answer Scout(const Request& request) const;
    Answer ClaimStash(const Request& request);
    Answer ClaimQuest(const Request& request);

    GameServer& server;
    People& people;
};

}
