#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Networking
{

enum class ChatMessageType
{
    TextMessage,
    BattleRequest,
    BattleResult,
    StatusUpdate,
};
ENUM_TYPE(ChatMessageType)

struct ChatUserData : Record
{
    std::string UserName;
    std::string CountryFlag;
    std::string AvatarId;
    std::string FrameId;
    std::string RoleId;
    std::string SocialId;
    RECORD_TYPE
};

struct ChatMessage : Record
{
    std::string MessageId;
    std::optional<Networking::ChatMessageType> ChatMessageType;
    std::string SocialId;
    Ref<ChatUserData> UserData;
    std::string Data;      // a TextMessage or a StatusUpdate, as JSON
    int64_t TimeStamp = 0; // Unix milliseconds
    RECORD_TYPE
};

struct TextMessage : Record
{
    std::string Text;
    RECORD_TYPE
};

enum class StatusType
{
    Joined,
    Left,
    Banned,
    Kicked,
    TemporarilyBanned,
    Promoted,
};
ENUM_TYPE(StatusType)

enum class Role
{
    General,
    Soldier,
};
ENUM_TYPE(Role)

struct StatusUpdate : Record
{
    StatusType Type = StatusType::Joined;
    std::optional<Networking::Role> Role;
    RECORD_TYPE
};

}
