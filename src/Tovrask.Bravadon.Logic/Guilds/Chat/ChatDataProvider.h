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
    Ref<Networking::TextMessage> Text; // One of these two, or neither if it is of another kind or cannot be read.
    Ref<Networking::StatusUpdate> Status;
    int64_t TimeStamp = 0; // Unix milliseconds
};

ChatData ParseChatMessage(const Networking::ChatMessage& message);

// The chat of the player's guild: its history, and what the channel brings afterwards.
class ChatDataProvider : public TaskOwner
{
public:
    ChatDataProvider(ISocialMessageHandler& messageHandler, ISocialBackendHandler& apiHandler, GuildsHandler& guilds,
        const SocialFriendsProvider& friends, const SocialIdentity& identity, const UserContext& user);

    Event<ChatData> OnNewMessage;
    Event<> OnMessagesHistoryUpdate;
    Event<> OnAllSeen;

    void CatchUp(); // after each new connection

    const std::vector<ChatData>& GetMessageHistory() const
    {
        return messages;
    }                                              // The oldest first. It outlasts the membership.
    void SendTextMessage(const std::string& text); // It comes back like everybody's.

    // It is neither shown nor counted.
    bool IsWrittenByBlocked(const ChatData& entry) const;

    Event<> OnTextLost;         // It was sent, but the connection ended before it arrived.
    std::string TakeLostText(); // The oldest one; empty without any.

    int64_t GetLastSeenMessageTimestamp() const;
    void SetLastSeenMessageTimestamp(int64_t timestamp);
    int GetNewMessagesCount() const; // of others, after the last seen one
    bool HasNewMessages() const { return GetNewMessagesCount() > 0; }

private:
    void Follow(const std::string& newGuildId);
    Task<bool> AskForHistory();
    void Receive(const Ref<Networking::SocialMessage>& message);
    bool IsOwnText(const Ref<Networking::ChatMessage>& message) const;
    static bool TryTakeOff(const ChatData& entry, std::initializer_list<std::deque<std::string>*> lists);
    bool IsThere(const ChatData& entry) const;

    ISocialMessageHandler& messageHandler;
    ISocialBackendHandler& apiHandler;
    const SocialFriendsProvider& friends;
    const SocialIdentity& identity;
    const UserContext& user;

    std::string guildId;
    std::vector<ChatData> messages;
    std::deque<std::string> sentTexts;     // that have not come back yet
    std::deque<std::string> doubtfulTexts; // of a former connection: the next history will tell whether they arrived
    std::deque<std::string> awaitedTexts;  // that were in doubt when the history was asked for
    std::deque<std::string> lostTexts;
    RetryingFetch history{[this] { return AskForHistory(); }};
    Subscriptions subscriptions;
};

}
