#pragma once

#include "Base/Quota.h"
#include "LocalServer/Guilds/GuildRegister.h"

namespace LocalServer
{

struct Chats : Base::Record
{
    Base::Map<std::string, Base::List<Base::Ref<Wire::ChatMessage>>> ByGuild; // oldest message first
    int64_t Lines = 0;                                                        // number of lines ever written
    RECORD_TYPE
};

// The chat of each guild, which also shows who has joined or left. Invented members (players that this server has
// generated) greet a new player, and sometimes answer.
class GuildChat
{
public:
    explicit GuildChat(GameServer& server);

    void Say(const StoredGuild& guild, const std::string& socialId, const std::string& text);
    void Announce(const StoredGuild& guild, const Wire::GuildMemberData& member, Wire::StatusType news);

private:
    GuildRegister& Guilds();
    Base::List<Base::Ref<Wire::ChatMessage>>& ChatOf(const StoredGuild& guild);
    void ReceiveLine(const Speech& speech);
    void AddLine(const StoredGuild& guild, Base::Ref<Wire::ChatMessage> line);
    void AnswerSoon(const std::string& guildId, std::string text);
    Base::Ref<Wire::GuildMemberData> DrawInventedMember(const StoredGuild& guild); // null if there is none

    GameServer& server;
    People& people;
    std::optional<Kept<Chats>> chats;           // loaded when first needed
    std::map<std::string, Base::Timer> answers; // by guild
    std::map<std::string, Base::Quota> quotas;  // how many lines a member may still write, by member
    Base::Subscriptions subscriptions;
};

}
