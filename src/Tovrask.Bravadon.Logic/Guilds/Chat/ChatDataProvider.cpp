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

void MoveTexts(std::deque<std::string>& from, std::deque<std::string>& to)
{
    std::ranges::move(from, std::back_inserter(to));
    from.clear();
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

// Called after each new connection. Messages in both directions may have been lost with the former connection.
void ChatDataProvider::CatchUp()
{
    MoveTexts(sentTexts, textsOfFormerConnection);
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
    const bool hasJoinedGuild = !guildId.empty();
    if (hasJoinedGuild) // The former guild's chat is kept until the player joins another guild.
    {
        // The chat of the former guild must not be visible while the new chat is loading.
        messages.clear();
        sentTexts.clear();
        textsOfFormerConnection.clear();
        textsToFindInHistory.clear();
        lostTexts.clear();
        OnMessagesHistoryUpdate.Raise();
    }
    history.Repeat();
}

// Returns false if the request must be repeated.
Task<bool> ChatDataProvider::AskForHistory()
{
    const std::string requestedGuildId = guildId;
    if (requestedGuildId.empty())
        co_return true;

    // If these texts have arrived, the requested history contains them.
    MoveTexts(textsOfFormerConnection, textsToFindInHistory);
    const List<Ref<ChatMessage>> newHistory =
        (co_await HandleApiCallExceptions(apiHandler.GetChatMessagesData(requestedGuildId))).Response;
    if (requestedGuildId != guildId)
        co_return true; // The guild has changed. The next attempt fetches the new guild's chat.
    if (!newHistory)
        co_return false;

    ReplaceMessages(newHistory);
    OnMessagesHistoryUpdate.Raise();

    // ReplaceMessages has removed the texts that have arrived. The remaining texts are lost.
    MoveTexts(textsToFindInHistory, lostTexts);
    if (!lostTexts.empty())
        OnTextLost.Raise();
    co_return true;
}

void ChatDataProvider::ReplaceMessages(const List<Ref<ChatMessage>>& newHistory)
{
    std::vector<ChatData> newMessages;
    for (const Ref<ChatMessage>& message : newHistory)
    {
        const ChatData& entry = newMessages.emplace_back(ParseChatMessage(*message));
        // If the text is already in `messages`, it was removed from these lists when it arrived.
        if (IsOwnText(message) && entry.Text && !IsInMessages(entry))
            TryRemoveText(entry, {&textsToFindInHistory, &textsOfFormerConnection, &sentTexts});
    }
    // Messages that have arrived during the request may be newer than the history. They are kept.
    const int64_t endOfHistory = newMessages.empty() ? 0 : newMessages.back().TimeStamp;
    std::ranges::copy_if(messages, std::back_inserter(newMessages),
        [=](const ChatData& entry) { return entry.TimeStamp > endOfHistory; });
    messages = std::move(newMessages);
}

void ChatDataProvider::Receive(const Ref<SocialMessage>& message)
{
    if (message->Error() == ErrorMessageType::InvalidChatMessage)
        return RemoveOldestSentText(); // The server has refused the text.
    if (guildId.empty() || !message->ChatMessage || message->ChatMessage->Data.empty())
        return;

    const ChatData entry = ParseChatMessage(*message->ChatMessage);
    const bool isInHistory = IsInMessages(entry);
    if (IsOwnText(message->ChatMessage))
        RemoveArrivedText(entry, isInHistory);
    if (isInHistory)
        return;

    messages.push_back(entry);
    OnNewMessage.Raise(entry);
}

// Called when the server has sent a text of the player back. The text must not count as lost.
void ChatDataProvider::RemoveArrivedText(const ChatData& entry, bool isInHistory)
{
    if (isInHistory)
        TryRemoveText(entry, {&sentTexts}); // ReplaceMessages has already searched the other lists.
    else if (!TryRemoveText(entry, {&sentTexts, &textsToFindInHistory, &textsOfFormerConnection}))
        RemoveOldestSentText(); // The text was not found, so the server has probably changed the text.
}

// The server answers the texts in their order, so each answer is for the oldest text.
void ChatDataProvider::RemoveOldestSentText()
{
    if (!sentTexts.empty())
        sentTexts.pop_front();
}

// Removes the text from the first list that contains it. Only one entry is removed, because the player may have sent
// the same text again.
bool ChatDataProvider::TryRemoveText(const ChatData& entry, std::initializer_list<std::deque<std::string>*> lists)
{
    const std::string text = entry.Text ? entry.Text->Text : "";
    for (std::deque<std::string>* texts : lists)
    {
        const auto found = std::ranges::find(*texts, text);
        if (found != texts->end())
        {
            texts->erase(found);
            return true;
        }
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
