#pragma once

#include "Base/Quota.h"
#include "LocalServer/Guilds/GuildRegister.h"

namespace LocalServer
{

struct Chats : Base::Record
{
    Base::Map<std::string, Base::List<Base::Ref<Wire::ChatMessage>>> ByGuild; // The oldest line first.
    int64_t Lines = 0;                                                        // ever written
    RECORD_TYPE
};

// What is said in each guild, and who came and went. Invented members greet a new player, and sometimes answer.
class GuildChat
{
public:
    explicit GuildChat(GameServer& server);

    void Say(const StoredGuild& guild, const std::string& socialId, const std::string& text);
    void Announce(const StoredGuild& guild, const Wire::GuildMemberData& member, Wire::StatusType news);

private:
    GuildRegister& Guilds();
    Base::List<Base::Ref<Wire::ChatMessage>>& ChatOf(const StoredGuild& guild);
    void Hear(const Speech& speech);
    void Add(const StoredGuild& guild, Base::Ref<Wire::ChatMessage> line);
    void AnswerSoon(const std::string& guildId, std::string text);
    Base::Ref<Wire::GuildMemberData> DrawInventedMember(const StoredGuild& guild); // Null without one.

    GameServer& server;
    People& people;
    std::optional<Kept<Chats>> chats;           // Read when it is first needed.
    std::map<std::string, Base::Timer> answers; // by guild
    std::map<std::string, Base::Quota> linesOf; // each member
    Base::Subscriptions subscriptions;
};

}
