#pragma once

#include "LocalServer/Guilds/GuildRegister.h"

namespace LocalServer
{

// Finding, founding, joining and leaving guilds. Invented players take a few seconds to answer an application or an
// invitation. They also join guilds that players have founded, or apply to them.
class GuildRoutes
{
public:
    explicit GuildRoutes(GameServer& server);

    Wire::GuildJoinRequestResultType Join(const std::string& player, const std::string& guildId);

private:
    using Permission = GuildRegister::Permission;

    GuildRegister& Guilds() const { return server.Feature<GuildRegister>(); }
    Base::Ref<Wire::GuildPlayerMembershipInfo> MembershipOf(const std::string& player) const;
    // Throws if the player has no guild, or no permission. The answer is then 400.
    StoredGuild& GuildWhereAllowed(const std::string& player, Permission permission) const;
    int PrestigeOf(const std::string& player) const;
    int PrestigeOfLeague(std::string_view leagueId) const;
    template<class Result, class Type>
    Answer WithMembership(Type type, const std::string& player) const;

    Answer Search(const Request& request) const;
    Answer CreateOrUpdate(bool isUpdate, const Request& request);
    Answer Leave(const Request& request);
    Answer Kick(const Request& request);
    Answer ListApplicants(const Request& request) const;
    Answer Accept(const Request& request);
    Answer Reject(const Request& request);
    Answer Invite(const Request& request);
    void Withdraw(StoredGuild* guild, Base::Map<std::string, int64_t> StoredGuild::*list, const std::string& socialId);

    void LetInventedPeopleAct(const std::string& player);
    void Court(const std::string& player);
    void Knock(StoredGuild& guild);
    void SendStatuses(const std::string& player);

    GameServer& server;
    People& people;
    std::map<std::string, std::string> toldMembers; // by player: the members and connection states that were last sent
    Base::Subscriptions subscriptions;
};

}
