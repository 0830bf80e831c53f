#include "LocalServer/Guilds/GuildChat.h"

#include "Base/Random.h"
#include "Base/Unicode.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockChatHistory.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Wire;

RECORD(Chats, Record, FIELD(ByGuild), FIELD(Lines))

namespace
{

constexpr size_t LongestText = 200;
constexpr size_t KeptLines = 200;
// Without this limit, the messages of one member could quickly replace all others.
constexpr size_t MostLinesAMinute = 20;

// Each text has the index of its speaker in the guild's list of members.
constexpr std::pair<size_t, const char*> SmallTalk[] = {
    {0, "Morning all! Don't forget today's guild tournaments."},
    {1, "Done with mine. Two wins and a fourth place."},
    {2, "Does anybody have a good answer to assassins? They go straight for my priest."},
    {3, "Put her in a corner and a knight beside her. Works nearly every time."},
    {2, "That did it, thanks!"},
    {0, "We are close to the guild above us. Let's catch them before Sunday."},
};
constexpr size_t FewestMembersForSmallTalk = 5;
constexpr int64_t PauseInSmallTalk = 37 * 60'000; // in milliseconds
constexpr const char* Greetings[] = {"Welcome!", "Good to have you here!", "Hi! Every crown counts :)", "Hello hello"};
constexpr const char* Replies[] = {"True!", "Ha, same here.", "Good luck in the arena!", "Let's go!",
    "I'll play my tournaments tonight.", "Nice one.", "We can still win this week."};

Ref<ChatMessage> ToLine(const GuildMemberData& speaker, const std::string& text)
{
    TextMessage payload;
    payload.Text = text;
    return Logic::ToChatMessage(
        speaker, ChatMessageType::TextMessage, WriteJson(&payload, BackendConfigs::BackendJson));
}

// Returns an empty text if the line cannot be read. The line is then refused.
std::string TextOf(const Ref<ChatMessage>& line)
{
    try
    {
        const Ref<TextMessage> payload =
            line ? ReadJson<TextMessage>(line->Data, BackendConfigs::BackendJson) : nullptr;
        return payload ? payload->Text : "";
    }
    catch (const FormatException&)
    {
        return {};
    }
}

}

GuildChat::GuildChat(GameServer& server) : server(server), people(server.Feature<People>())
{
    subscriptions.push_back(people.On(MessageTypes::ChatMessage).Subscribe(this, &GuildChat::ReceiveLine));
    server.routes.Get(
        "/{key}/rest/chat/{socialId}/messages/{guildId}",
        [this](const Request& request)
        {
            const StoredGuild* guild = Guilds().TryGet(request.Parameter("guildId"));
            return guild && guild->Member(request.uid) ? Answer::Json(ChatOf(*guild)) : Answer{.status = 403};
        },
        people.SocialSignature());
}

void GuildChat::Say(const StoredGuild& guild, const std::string& socialId, const std::string& text)
{
    AddLine(guild, ToLine(*Guilds().Describe(guild, *guild.Member(socialId)), text));
}

GuildRegister& GuildChat::Guilds() { return server.Feature<GuildRegister>(); }

// The chat of a larger guild starts with invented messages, as if the members had already been talking.
List<Ref<ChatMessage>>& GuildChat::ChatOf(const StoredGuild& guild)
{
    if (!chats)
        chats.emplace(server.files, "chats");
    List<Ref<ChatMessage>>& chat = (*chats)->ByGuild[guild.Id()];
    if (chat)
        return chat;

    chat = List<Ref<ChatMessage>>::New(); // No longer null, so the invented messages are added only once.
    if (guild.Info->Members.size() < FewestMembersForSmallTalk)
        return chat;

    int64_t time = Now() - std::ssize(SmallTalk) * PauseInSmallTalk;
    for (const auto& [speaker, text] : SmallTalk)
    {
        chat.Add(ToLine(*Guilds().Describe(guild, *guild.Info->Members[speaker]), text));
        chat.back()->TimeStamp = time;
        time += PauseInSmallTalk;
    }
    return chat;
}

// Adds a line that a player has sent to the guild's chat, or refuses the line.
void GuildChat::ReceiveLine(const Speech& speech)
{
    const StoredGuild* guild = Guilds().GuildOf(speech.speaker);
    const std::string text = TextOf(speech.message->ChatMessage);
    const bool isValid = guild && !text.empty() && CharactersOf(text).size() <= LongestText;
    Quota& quota = quotas.try_emplace(speech.speaker, MostLinesAMinute, /*seconds=*/60).first->second;
    const bool isAllowed = isValid && quota.Take(Now() / 1000.0); // Only valid lines count towards the limit.
    if (!isAllowed)
        return people.Refuse(speech.speaker, ErrorMessageType::InvalidChatMessage, MessageTypes::ChatMessage);

    Say(*guild, speech.speaker, text);
    const bool getsReply = Random::Range(0, 2) == 0; // for half of all lines
    if (getsReply)
        AnswerSoon(guild->Id(), Random::Pick(Replies));
}

void GuildChat::Announce(const StoredGuild& guild, const GuildMemberData& member, StatusType news)
{
    StatusUpdate payload;
    payload.Type = news;
    if (news == StatusType::Promoted)
        payload.Role = Role::General; // the only role above a soldier
    AddLine(guild, Logic::ToChatMessage(*Guilds().Describe(guild, member), ChatMessageType::StatusUpdate,
                       WriteJson(&payload, BackendConfigs::BackendJson)));
    const bool isRealPlayer = people.TryGetAccount(member.SocialId); // Invented players do not greet each other.
    if (news == StatusType::Joined && isRealPlayer)
        AnswerSoon(guild.Id(), Random::Pick(Greetings));
}

// Devices find new messages by their time, so two messages must not have the same time.
void GuildChat::AddLine(const StoredGuild& guild, Ref<ChatMessage> line)
{
    List<Ref<ChatMessage>>& chat = ChatOf(guild);
    line->TimeStamp = std::max(Now(), chat.empty() ? 0 : chat.back()->TimeStamp + 1);
    line->MessageId = std::to_string(++(*chats)->Lines);
    chat.Add(line);
    if (chat.size() > KeptLines)
        chat.RemoveAt(0);
    chats->Save();

    SocialMessage message(MessageTypes::ChatMessage, line->SocialId);
    message.ChatMessage = std::move(line);
    for (const Ref<GuildMemberData>& member : guild.Info->Members)
        people.Tell(member->SocialId, message);
}

void GuildChat::AnswerSoon(const std::string& guildId, std::string text)
{
    const auto delay = TimeSpan::FromSeconds(Random::Range(4, 12));
    // If another answer is still waiting in this guild, the new answer replaces it.
    answers[guildId] = MainLoop::After(delay,
        [this, guildId, text]
        {
            const StoredGuild* guild = Guilds().TryGet(guildId);
            if (!guild)
                return; // The guild was deleted in the meantime.

            const Ref<GuildMemberData> speaker = DrawInventedMember(*guild);
            if (speaker)
                Say(*guild, speaker->SocialId, text);
        });
}

Ref<GuildMemberData> GuildChat::DrawInventedMember(const StoredGuild& guild)
{
    std::vector<Ref<GuildMemberData>> invented;
    std::ranges::copy_if(guild.Info->Members, std::back_inserter(invented),
        [this](const Ref<GuildMemberData>& member) { return people.TryGetInvented(member->SocialId); });
    return invented.empty() ? nullptr : Random::Pick(invented);
}

}
