#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockChatHistory.h"

#include "Base/Random.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

// For example, HasChance(1, 3) returns true in one of three cases.
bool HasChance(int cases, int outOf) { return Random::Range(0, outOf) >= outOf - cases; }

// Each later text has its own chance to replace the text that was chosen before.
std::string ShortText()
{
    std::string text = R"({"text":" Guilds feature is so cool!. "})";
    if (HasChance(1, 3))
        text = R"({"text":" I love air fryers. "})";
    if (HasChance(1, 3))
        text = R"({"text":" I love the Desert Origin. It has the best hero . "})";
    if (HasChance(99, 1000))
        text = R"({"text":"We should push for a 4 day work week. "})";
    return text;
}

// Each later text has its own chance to replace the text that was chosen before.
std::string LongText()
{
    std::string text = "I was nr.1 in the first season of ranked. But now i dont play ranked any more since events are "
                       "so much fun i prefer playing that. Zombie mode is my favourite addition to the game :prayge:. ";
    if (HasChance(1, 3))
        text = "Listen up, because I will only write this once. Knights go in front, rangers go in the corners, and "
               "the priest stands where no assassin can land. I lost eleven tournaments in a row before I understood "
               "it, and I have won nine since. If anybody still puts a sorcerer in the first row, we need to have a "
               "talk. ";
    if (HasChance(2, 6))
        text = "We are only forty crowns behind second place, so please play all of your guild tournaments today, even "
               "if you think that you will lose. Fifth place still brings two crowns, and last week we missed the "
               "chest by exactly one. Go! ";
    return R"({"text":")" + text + R"("})";
}

constexpr const char* Joined = R"({"type":"Joined"})";

struct Line
{
    size_t fewestMembers;
    size_t sender;
    int secondsAgo;
    const char* status;
    std::string (*text)() = nullptr;
};

constexpr Line Script[] = {
    {1, 0, 6000, R"({"type":"kicked"})"},
    {1, 0, 6000, R"({"type":"Banned"})"},
    {1, 0, 6000, R"({"type":"temporarily-banned"})"},
    {1, 0, 5000, Joined},
    {1, 0, 5000, R"({"type":"promoted"})"},
    {1, 0, 5000, R"({"type":"promoted","role":"general"})"},
    {2, 0, 4500, nullptr, LongText},
    {2, 1, 4000, Joined},
    {2, 1, 3800, R"({"type":"Left"})"},
    {2, 1, 3500, Joined},
    {2, 1, 3000, nullptr, ShortText},
    {3, 2, 2600, nullptr, ShortText},
    {4, 3, 260, nullptr, ShortText},
    {5, 4, 220, Joined},
    {5, 3, 100, nullptr, ShortText},
    {6, 5, 800, nullptr, LongText},
    {7, 6, 500, nullptr, LongText},
    {7, 5, 10, nullptr, LongText},
    {7, 5, 8, nullptr, ShortText},
    {7, 3, 5, nullptr, LongText},
    {9, 8, 2, Joined},
    {9, 8, 1, nullptr, LongText},
};

}

Ref<ChatMessage> ToChatMessage(const GuildMemberData& sender, ChatMessageType type, std::string data)
{
    const auto message = New<ChatMessage>();
    message->ChatMessageType = type;
    message->Data = std::move(data);
    message->SocialId = sender.SocialId;
    message->UserData = New<ChatUserData>();
    ChatUserData& user = *message->UserData;
    user.SocialId = sender.SocialId;
    user.UserName = sender.UserName;
    user.CountryFlag = sender.CountryCode;
    user.AvatarId = sender.AvatarId;
    user.FrameId = sender.FrameId;
    user.RoleId = sender.RoleId;
    return message;
}

List<Ref<ChatMessage>> GenerateChatHistoryMessages(const List<Ref<GuildMemberData>>& members)
{
    const DateTime now = DateTime::UtcNow();
    List<Ref<ChatMessage>> history;
    const auto add = [&](const GuildMemberData& sender, const Line& line)
    {
        history.Add(line.text ? ToChatMessage(sender, ChatMessageType::TextMessage, line.text())
                              : ToChatMessage(sender, ChatMessageType::StatusUpdate, line.status));
        history.back()->TimeStamp = now.AddSeconds(-line.secondsAgo).UnixMilliseconds();
    };

    add(GuildMemberData(), {.secondsAgo = 7000, .text = ShortText}); // from a deleted user
    for (const Line& line : Script)
    {
        if (members.size() >= line.fewestMembers)
            add(*members[line.sender], line);
    }
    return history;
}

}
