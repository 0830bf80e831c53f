#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"

#include "Base/Json.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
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
    catch (const FormatException&)
    {
        return nullptr;
    }
}

// Whoever wrote a line or did what it tells knows of it. To be promoted is the work of others.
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
    GuildsHandler& guilds, const SocialIdentity& identity, const UserContext& user)
    : messageHandler(messageHandler), apiHandler(apiHandler), identity(identity), user(user)
{
    subscriptions.push_back(guilds.OnGuildInfoChanged.Subscribe(
        [this](const GuildsHandler::Membership& membership) { Follow(membership->GuildId()); }));
    subscriptions.push_back(messageHandler.On(MessageTypes::ChatMessage).Subscribe(this, &ChatDataProvider::Receive));
    subscriptions.push_back(messageHandler.OnConnectionLost.Subscribe(this, &ChatDataProvider::LoseSentTexts));
    subscriptions.push_back(messageHandler.OnConnect.Subscribe(this, &ChatDataProvider::LoseSentTexts)); // if closed
    subscriptions.push_back(messageHandler.OnReconnect.Subscribe([this] { Spawn(Start()); })); // for what was missed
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
    sentTexts.push_back(text);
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
    user.CurrentPlayer()->Social->Guilds->LastReceivedChatMessageTimestamp = timestamp;
}

int ChatDataProvider::GetNewMessagesCount() const
{
    if (guildId.empty())
        return 0; // The former guild's can still be read.

    const int64_t lastSeen = GetLastSeenMessageTimestamp();
    const std::string player = identity.SocialId();
    return static_cast<int>(std::ranges::count_if(
        messages, [&](const ChatData& entry) { return entry.TimeStamp > lastSeen && IsNewsTo(player, entry); }));
}

void ChatDataProvider::Follow(const std::string& newGuildId)
{
    const bool isOther = std::exchange(guildId, newGuildId) != newGuildId;
    if (isOther && !newGuildId.empty())
    {
        messages.clear(); // Nobody reads the former guild's in the new one, however long its own take.
        sentTexts.clear();
        lostTexts.clear();
        OnMessagesHistoryUpdate.Raise();
    }
    if (isOther || state == State::Stopped)
        Spawn(Start());
}

// One that fails is tried again at the next news of the guild.
Task<> ChatDataProvider::Start()
{
    const int start = ++starts;
    heldBack.clear();
    state = guildId.empty() || identity.SocialId().empty() ? State::Stopped : State::Starting;
    if (state == State::Stopped)
        co_return;

    const List<Ref<ChatMessage>> history =
        (co_await HandleApiCallExceptions(apiHandler.GetChatMessagesData(guildId))).Response;
    if (start != starts)
        co_return;

    state = history ? State::Running : State::Stopped;
    if (!history)
        co_return;

    messages.clear();
    for (const Ref<ChatMessage>& message : history)
        messages.push_back(ParseChatMessage(*message));
    const int64_t newest = messages.empty() ? 0 : messages.back().TimeStamp;
    OnMessagesHistoryUpdate.Raise();
    for (ChatData& entry : std::exchange(heldBack, {}))
    {
        if (entry.TimeStamp > newest)
            Add(std::move(entry));
    }
}

void ChatDataProvider::Receive(const Ref<SocialMessage>& message)
{
    const bool isRefused = message->Error() == ErrorMessageType::InvalidChatMessage;
    if (!sentTexts.empty() && (isRefused || IsOwnText(message->ChatMessage)))
        sentTexts.pop_front();
    if (isRefused || !message->ChatMessage || message->ChatMessage->Data.empty())
        return;

    if (state == State::Starting)
        heldBack.push_back(ParseChatMessage(*message->ChatMessage));
    else if (state == State::Running)
        Add(ParseChatMessage(*message->ChatMessage));
}

// In the order in which they were sent, as all messages of a channel come.
bool ChatDataProvider::IsOwnText(const Ref<ChatMessage>& message) const
{
    return message && message->ChatMessageType == ChatMessageType::TextMessage &&
           message->SocialId == identity.SocialId();
}

void ChatDataProvider::LoseSentTexts()
{
    std::ranges::move(std::exchange(sentTexts, {}), std::back_inserter(lostTexts));
    if (!lostTexts.empty())
        OnTextLost.Raise();
}

void ChatDataProvider::Add(ChatData entry)
{
    messages.push_back(entry);
    OnNewMessage.Raise(std::move(entry));
}

}
