#include "Tovrask.Bravadon.Networking/Social/ChatSchema.h"

namespace Tovrask::Bravadon::Networking
{

ENUM(ChatMessageType,
    VALUE(TextMessage, "text-message"),
    VALUE(BattleRequest, "battle-request"),
    VALUE(BattleResult, "battle-result"),
    VALUE(StatusUpdate, "status-update"))

RECORD(ChatUserData, Record,
    FIELD(UserName, "uN"),
    FIELD(CountryFlag, "cF"),
    FIELD(AvatarId, "aI"),
    FIELD(FrameId, "fI"),
    FIELD(RoleId, "rId"),
    FIELD(SocialId, "sId"))

RECORD(ChatMessage, Record,
    FIELD(MessageId, "mID"),
    FIELD(ChatMessageType, "cMT"),
    FIELD(SocialId, "sSID"),
    FIELD(UserData, "uD"),
    FIELD(Data, "d"),
    SPARSE(TimeStamp, "t"))

RECORD(TextMessage, Record, FIELD(Text, "text"))

ENUM(StatusType,
    VALUE(Joined, "joined"),
    VALUE(Left, "left"),
    VALUE(Banned, "banned"),
    VALUE(Kicked, "kicked"),
    VALUE(TemporarilyBanned, "temporarily-banned"),
    VALUE(Promoted, "promoted"))

ENUM(Role,
    VALUE(General, "general"),
    VALUE(Soldier, "soldier"))

RECORD(StatusUpdate, Record,
    FIELD(Type, "type"),
    FIELD(Role, "role"))

}
