#pragma once

#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Networking/Social/ChatSchema.h"
#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Networking
{

// Those with "Notif", "Status" or "Refresh", Pong and ServerError come from the server. ChatMessage goes both ways.
enum class MessageTypes
{
    Ping,
    Pong,
    ActivityUpdate,
    RefreshProfile,
    RefreshFriends,
    FriendOnlineStatus,
    FriendRequest,
    FriendRequestNotif,
    FriendCancel,
    FriendRequestCancelNotif,
    FriendDeny,
    FriendDenyNotif,
    FriendAccept,
    FriendAcceptNotif,
    FriendRemove,
    FriendRemoveNotif,
    FriendBlock,
    FriendUnblock,
    ChallengeRequest,
    ChallengeRequestNotif,
    ChallengeRequestCancel,
    ChallengeRequestCancelNotif,
    ChallengeRequestAccept,
    ChallengeRequestAcceptNotif,
    ChallengeRequestDeny,
    ChallengeDenyNotif,
    TournamentStartNotif,
    TournamentStartRandomizePoolNotif,
    TournamentRandomizePoolDone,
    TournamentEndRandomizePoolNotif,
    TournamentStartRoundPlacementNotif,
    TournamentPlacementDone,
    TournamentPlacementDoneNotif,
    TournamentStartRoundBattleNotif,
    TournamentRoundDone,
    TournamentEndNotif,
    TournamentForfeit,
    TournamentOpponentForfeitNotif,
    TournamentOpponentDisconnectedNotif,
    TournamentErrorNotif,
    SettingsRequestsAllow,
    SettingsRequestsBlock,
    ServerError,
    RefreshGuildPlayerMembershipInfo,
    RefreshGuildInvites,
    ChatMessage,
    GuildMemberOnlineStatus,
    RefreshGuildJoinRequests,
    RefreshGuildFortress,
    RefreshBlacksmithArmory,
};
ENUM_TYPE(MessageTypes)

enum class ErrorMessageType
{
    UserConnectedFromDifferentDevice,
    UserNotFound,
    InvalidSignature,
    InvalidRequestParameters,
    FriendRequestInvalid,
    TournamentInvalidOpponent,
    TournamentOpponentOccupied,
    TournamentOpponentMismatchedAppVersion,
    TournamentConfigMissing,
    TournamentNotFound,
    TournamentFormationMissing,
    TournamentResultMissing,
    InvalidChatMessage,
};
ENUM_TYPE(ErrorMessageType)

struct ClientMessageNotification : Record
{
    std::string Message; // The name of an ErrorMessageType, perhaps of one that only a newer server knows.
    RECORD_TYPE
};

// One frame of the realtime channel, in either direction. Its type decides which other members it has.
struct SocialMessage : Record
{
    std::optional<MessageTypes> Type;
    std::string FromSocialId; // The sender, or whom the news is about. In answers to a challenge the challenger.
    std::string ToSocialId;
    Ref<SocialTournamentParams> TournamentParams;
    Ref<ArmySchema> Formation;
    Ref<ArmySchema> OpponentFormation;
    std::optional<SocialBattleResult> BattleResult;
    Ref<Networking::SocialActivityData> SocialActivityData;
    List<Ref<ActiveSocialUser>> Statuses; // of friends, or of the members of the guild
    Ref<Networking::ChatMessage> ChatMessage;
    Ref<Networking::ClientMessageNotification> ClientMessageNotification;
    RECORD_TYPE

    SocialMessage() = default;
    explicit SocialMessage(MessageTypes type, std::string from = {}, std::string to = {})
        : Type(type), FromSocialId(std::move(from)), ToSocialId(std::move(to))
    {
    }

    std::optional<ErrorMessageType> Error() const; // None also for an unknown one.
};

}
