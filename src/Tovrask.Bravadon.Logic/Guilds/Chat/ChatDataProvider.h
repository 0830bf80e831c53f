#pragma once

#include "Tovrask.Bravadon.Logic/Social/Networking/RetryingFetch.h"
#include "Tovrask.Bravadon.Networking/Social/SocialMessage.h"

#include <deque>

namespace Tovrask::Bravadon::Logic
{

class GuildsHandler;
class ISocialBackendHandler;
class ISocialMessageHandler;
class SocialFriendsProvider;
struct SocialIdentity;
class UserContext;

// A line of the chat.
struct ChatData
{
    Ref<Networking::ChatUserData> ChatUserData;
    std::optional<Networking::ChatMessageType> MessageType;
    // Either Text or Status is set. Both are null for another type or unreadable data.
    Ref<Networking::TextMessage> Text;
    Ref<Networking::StatusUpdate> Status;
    int64_t TimeStamp = 0; // Unix milliseconds
};

ChatData ParseChatMessage(const Networking::ChatMessage& message);

// The chat of the player's guild: its history, and the messages that arrive afterwards.
class ChatDataProvider : public TaskOwner
{
public:
    ChatDataProvider(ISocialMessageHandler& messageHandler, ISocialBackendHandler& apiHandler, GuildsHandler& guilds,
        const SocialFriendsProvider& friends, const SocialIdentity& identity, const UserContext& user);

    Event<ChatData> OnNewMessage;
    Event<> OnMessagesHistoryUpdate;
    Event<> OnAllSeen;

    void CatchUp(); // called after each new connection

    // Returns the messages, oldest first. They are kept after the player has left the guild.
    const std::vector<ChatData>& GetMessageHistory() const { return messages; }
    void SendTextMessage(const std::string& text); // The server sends the text back, like the texts of other players.

    // Messages from blocked players are neither shown nor counted.
    bool IsWrittenByBlocked(const ChatData& entry) const;

    Event<> OnTextLost;         // raised if the connection ended before a sent text arrived
    std::string TakeLostText(); // removes and returns the oldest lost text; empty if there is none

    int64_t GetLastSeenMessageTimestamp() const;
    void SetLastSeenMessageTimestamp(int64_t timestamp);
    int GetNewMessagesCount() const; // number of messages from others since the last seen message
    bool HasNewMessages() const { return GetNewMessagesCount() > 0; }

private:
    void Follow(const std::string& newGuildId);
    Task<bool> AskForHistory();
    void ReplaceMessages(const List<Ref<Networking::ChatMessage>>& newHistory);
    void Receive(const Ref<Networking::SocialMessage>& message);
    void RemoveArrivedText(const ChatData& entry, bool isInHistory);
    void RemoveOldestSentText();
    bool IsOwnText(const Ref<Networking::ChatMessage>& message) const;
    static bool TryRemoveText(const ChatData& entry, std::initializer_list<std::deque<std::string>*> lists);
    bool IsInMessages(const ChatData& entry) const;

    ISocialMessageHandler& messageHandler;
    ISocialBackendHandler& apiHandler;
    const SocialFriendsProvider& friends;
    const SocialIdentity& identity;
    const UserContext& user;

    std::string guildId;
    std::vector<ChatData> messages;
    // The player's own texts that the server has not sent back yet.
    std::deque<std::string> sentTexts;
    // Texts that were sent over a former connection. The next history shows whether they have arrived.
    std::deque<std::string> textsOfFormerConnection;
    // Texts that may be lost. The requested history shows whether they have arrived.
    std::deque<std::string> textsToFindInHistory;
    std::deque<std::string> lostTexts;
    RetryingFetch history{[this] { return AskForHistory(); }};
    Subscriptions subscriptions;
};

}
