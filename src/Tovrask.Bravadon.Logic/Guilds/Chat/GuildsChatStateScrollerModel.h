#pragma once

#include "Tovrask.Bravadon.Data/Guilds/GuildChatViewData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

namespace Tovrask::Bravadon::Config
{
struct GuildRolesCatalog;
struct GuildsChatStateConfig;
}

namespace Tovrask::Bravadon::Logic
{

class SocialContext;

// Creates the texts of the chat, and keeps track of how far the player has read.
class GuildsChatStateScrollerModel
{
public:
    GuildsChatStateScrollerModel(const Config::GuildsChatStateConfig& config, const Config::GuildRolesCatalog& roles,
        SocialContext& social, CountryFlagHelper flags, AvatarViewDataLoader avatars);

    bool IsValidChatData(const ChatData& message) const;
    bool IsMessageFromActivePlayer(const ChatData& message) const;

    Data::GuildChatMessageCellViewData GetMessageViewData(const ChatData& message) const;
    Data::GuildChatStatusChangeCellViewData GetStatusViewData(const ChatData& message) const;
    std::string GetProcessedMessageTimestamp(int64_t timestamp) const; // how long ago the message was sent

    // Takes the timestamps of two consecutive messages. Returns true if the player had seen only the first of these
    // messages when the screen opened.
    bool ShouldShowNewMessagesCell(int64_t time, int64_t nextTime) const
    {
        return time <= lastSeenTimestamp && lastSeenTimestamp < nextTime;
    }
    std::string GetLocalizedNewMessagesText() const; // empty if there are no new messages
    void TryUpdateLastSeenMsgTimestamp(int64_t timestamp);

private:
    std::string GetNicknameWithFlag(const Networking::ChatUserData& user) const;
    std::string GetLocalizedGuildRole(const std::string& roleId) const;
    bool GetOnlineStatus(const std::string& socialId) const;

    const Config::GuildsChatStateConfig& config;
    const Config::GuildRolesCatalog& roles;
    SocialContext& social;
    const CountryFlagHelper flags;
    const AvatarViewDataLoader avatars;
    const int64_t lastSeenTimestamp;
};

}
