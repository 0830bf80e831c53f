#pragma once

#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Networking/Social/ChatSchema.h"
#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Networking
{

// The server sends Pong, ServerError and all types with "Notif", "Status" or "Refresh" in their names. ChatMessage is
// sent in both directions. The game sends the others.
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
    std::string Message; // the name of an ErrorMessageType, perhaps of a type that only newer versions have
    RECORD_TYPE
};

// A message on the realtime channel, from the server or from the game. The type decides which other members are set.
struct SocialMessage : Record
{
    std::optional<MessageTypes> Type;
    std::string FromSocialId; // the message's sender or subject; in an answer to a challenge, this is the challenger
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

    std::optional<ErrorMessageType> Error() const; // empty if there is no error, or if its type is unknown
};

}
