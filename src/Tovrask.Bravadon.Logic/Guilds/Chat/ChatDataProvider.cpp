#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"

#include "Base/Json.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialIdentity.h"
#include "Tovrask.Bravadon.Networking/Names/Gate.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

template<class Payload>
Ref<Payload> TryRead(const ChatMessage& message, ChatMessageType kind)
{
    try
    {
        return message.ChatMessageType == kind ? Gate::Read<Payload>(message.Data) : nullptr;
    }
    catch (const FormatException&) // Another device wrote this text, so it is no error of this game.
    {
        return nullptr;
    }
}

// A player's own messages and actions are no news to that player. A promotion is news, because others have decided it.
bool IsNewsTo(const std::string& socialId, const ChatData& entry)
{
    return !entry.ChatUserData || entry.ChatUserData->SocialId != socialId ||
           (entry.Status && entry.Status->Type == StatusType::Promoted);
}

}

ChatData ParseChatMessage(const ChatMessage& message)
{
    return {
        .ChatUserData = message.UserData,
        .MessageType = message.ChatMessageType,
        .Text = TryRead<TextMessage>(message, ChatMessageType::TextMessage),
        .Status = TryRead<StatusUpdate>(message, ChatMessageType::StatusUpdate),
        .TimeStamp = message.TimeStamp,
    };
}

ChatDataProvider::ChatDataProvider(ISocialMessageHandler& messageHandler, ISocialBackendHandler& apiHandler,
    GuildsHandler& guilds, const SocialFriendsProvider& friends, const SocialIdentity& identity,
    const UserContext& user)
    : messageHandler(messageHandler), apiHandler(apiHandler), friends(friends), identity(identity), user(user)
{
    subscriptions.push_back(guilds.OnGuildInfoChanged.Subscribe(
        [this](const GuildsHandler::Membership& membership) { Follow(membership->GuildId()); }));
    subscriptions.push_back(messageHandler.On(MessageTypes::ChatMessage).Subscribe(this, &ChatDataProvider::Receive));
}

void ChatDataProvider::CatchUp()
{
    // These texts may have been lost with the former connection.
    std::ranges::move(std::exchange(sentTexts, {}), std::back_inserter(doubtfulTexts));
    history.Repeat();
}

void ChatDataProvider::SendTextMessage(const std::string& text)
{
    if (text.empty())
        return;

    TextMessage payload;
    payload.Text = text;
    SocialMessage message(MessageTypes::ChatMessage, identity.SocialId());
    message.ChatMessage = New<ChatMessage>();
    message.ChatMessage->ChatMessageType = ChatMessageType::TextMessage;
    message.ChatMessage->Data = WriteJson(&payload, BackendConfigs::BackendJson);
    message.ChatMessage->SocialId = identity.SocialId();
    message.ChatMessage->TimeStamp = DateTime::UtcNow().UnixMilliseconds();
    sentTexts.push_back(text); // kept until the server sends the text back, because it may be lost
    messageHandler.SendMessage(message);
}

std::string ChatDataProvider::TakeLostText()
{
    if (lostTexts.empty())
        return {};

    std::string text = std::move(lostTexts.front());
    lostTexts.pop_front();
    return text;
}

int64_t ChatDataProvider::GetLastSeenMessageTimestamp() const
{
    return user.CurrentPlayer()->Social->Guilds->LastReceivedChatMessageTimestamp;
}

void ChatDataProvider::SetLastSeenMessageTimestamp(int64_t timestamp)
{
    const bool hadNewMessages = HasNewMessages();
    user.CurrentPlayer()->Social->Guilds->LastReceivedChatMessageTimestamp = timestamp;
    if (hadNewMessages && !HasNewMessages())
        OnAllSeen.Raise();
}

int ChatDataProvider::GetNewMessagesCount() const
{
    if (guildId.empty())
        return 0; // `messages` still contains the chat of the former guild.

    const int64_t lastSeen = GetLastSeenMessageTimestamp();
    const std::string player = identity.SocialId();
    return static_cast<int>(std::ranges::count_if(messages, [&](const ChatData& entry)
        { return entry.TimeStamp > lastSeen && IsNewsTo(player, entry) && !IsWrittenByBlocked(entry); }));
}

bool ChatDataProvider::IsWrittenByBlocked(const ChatData& entry) const
{
    return entry.Text && entry.ChatUserData &&
           std::ranges::any_of(friends.GetBlockedUsers(),
               [&](const auto& blocked) { return blocked->SocialId == entry.ChatUserData->SocialId; });
}

void ChatDataProvider::Follow(const std::string& newGuildId)
{
    if (newGuildId == guildId)
        return;

    guildId = newGuildId;
    if (!guildId.empty()) // The former guild's chat is kept until the player joins another guild.
    {
        messages.clear(); // The former guild's chat must not be visible while the new one is loading.
        sentTexts.clear();
        doubtfulTexts.clear();
        awaitedTexts.clear();
        lostTexts.clear();
        OnMessagesHistoryUpdate.Raise();
    }
    history.Repeat();
}

// Returns false if the request must be repeated.
Task<bool> ChatDataProvider::AskForHistory()
{
    const std::string asked = guildId;
    if (asked.empty())
        co_return true;

    // If the doubtful texts have arrived, the requested history contains them.
    std::ranges::move(std::exchange(doubtfulTexts, {}), std::back_inserter(awaitedTexts));
    const List<Ref<ChatMessage>> answer =
        (co_await HandleApiCallExceptions(apiHandler.GetChatMessagesData(asked))).Response;
    if (asked != guildId)
        co_return true; // The guild has changed. The next attempt fetches the new guild's chat.
    if (!answer)
        co_return false;

    ReplaceMessages(answer); // also removes the texts in this answer from awaitedTexts
    OnMessagesHistoryUpdate.Raise();

    // The texts that are still awaited have not arrived.
    std::ranges::move(std::exchange(awaitedTexts, {}), std::back_inserter(lostTexts));
    if (!lostTexts.empty())
        OnTextLost.Raise();
    co_return true;
}

void ChatDataProvider::ReplaceMessages(const List<Ref<ChatMessage>>& newHistory)
{
    std::vector<ChatData> current;
    for (const Ref<ChatMessage>& message : newHistory)
    {
        const ChatData& entry = current.emplace_back(ParseChatMessage(*message));
        // If the text is already in `messages`, it was removed from these lists when it arrived.
        if (IsOwnText(message) && entry.Text && !IsInMessages(entry))
            TryRemoveText(entry, {&awaitedTexts, &doubtfulTexts, &sentTexts});
    }
    const int64_t newest = current.empty() ? 0 : current.back().TimeStamp;
    std::ranges::copy_if(messages, std::back_inserter(current),
        [=](const ChatData& entry) { return entry.TimeStamp > newest; }); // messages that arrived during the request
    messages = std::move(current);
}

void ChatDataProvider::Receive(const Ref<SocialMessage>& message)
{
    const auto removeOldestText = [this]
    {
        if (!sentTexts.empty())
            sentTexts.pop_front(); // Answers arrive in the order of the texts, so this answer is for the first text.
    };
    if (message->Error() == ErrorMessageType::InvalidChatMessage)
        return removeOldestText();
    if (guildId.empty() || !message->ChatMessage || message->ChatMessage->Data.empty())
        return;

    const ChatData entry = ParseChatMessage(*message->ChatMessage);
    const bool isOwnText = IsOwnText(message->ChatMessage);
    if (IsInMessages(entry)) // The history already contained the message.
    {
        if (isOwnText)
            TryRemoveText(entry, {&sentTexts});
        return;
    }
    if (isOwnText && !TryRemoveText(entry, {&sentTexts, &awaitedTexts, &doubtfulTexts}))
        removeOldestText(); // The server may have changed the text, so that it matches none of the sent texts.

    messages.push_back(entry);
    OnNewMessage.Raise(entry);
}

// Called when a text of the player has arrived. Removes the text from the first list that contains it. Only one entry
// is removed, because the player may have sent the same text again.
bool ChatDataProvider::TryRemoveText(const ChatData& entry, std::initializer_list<std::deque<std::string>*> lists)
{
    for (std::deque<std::string>* texts : lists)
        if (const auto found = std::ranges::find(*texts, entry.Text ? entry.Text->Text : ""); found != texts->end())
        {
            texts->erase(found);
            return true;
        }
    return false;
}

bool ChatDataProvider::IsOwnText(const Ref<ChatMessage>& message) const
{
    return message && message->ChatMessageType == ChatMessageType::TextMessage &&
           message->SocialId == identity.SocialId();
}

bool ChatDataProvider::IsInMessages(const ChatData& entry) const
{
    const auto authorOf = [](const ChatData& line) { return line.ChatUserData ? line.ChatUserData->SocialId : ""; };
    return std::ranges::any_of(messages,
        [&](const ChatData& line)
        {
            return line.TimeStamp == entry.TimeStamp && authorOf(line) == authorOf(entry) &&
                   AreEqual(line.Text.Get(), entry.Text.Get()) && AreEqual(line.Status.Get(), entry.Status.Get());
        });
}

}
