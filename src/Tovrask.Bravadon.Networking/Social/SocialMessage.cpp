#include "Tovrask.Bravadon.Networking/Social/SocialMessage.h"

namespace Tovrask::Bravadon::Networking
{

ENUM(MessageTypes,
    VALUE(Ping, "PING"),
    VALUE(Pong, "PONG"),
    VALUE(ActivityUpdate, "ACTIVITY_UPDATE"),
    VALUE(RefreshProfile, "REFRESH_PROFILE"),
    VALUE(RefreshFriends, "REFRESH_FRIENDS"),
    VALUE(FriendOnlineStatus, "FRIENDS_ONLINE_STATUS"),
    VALUE(FriendRequest, "FRIEND_REQUEST"),
    VALUE(FriendRequestNotif, "FRIEND_REQUEST_NOTIF"),
    VALUE(FriendCancel, "FRIEND_REQUEST_CANCEL"),
    VALUE(FriendRequestCancelNotif, "FRIEND_REQUEST_CANCEL_NOTIF"),
    VALUE(FriendDeny, "FRIEND_DENY"),
    VALUE(FriendDenyNotif, "FRIEND_DENY_NOTIF"),
    VALUE(FriendAccept, "FRIEND_ACCEPT"),
    VALUE(FriendAcceptNotif, "FRIEND_ACCEPT_NOTIF"),
    VALUE(FriendRemove, "FRIEND_REMOVE"),
    VALUE(FriendRemoveNotif, "FRIEND_REMOVE_NOTIF"),
    VALUE(FriendBlock, "FRIEND_BLOCK"),
    VALUE(FriendUnblock, "FRIEND_UNBLOCK"),
    VALUE(ChallengeRequest, "CHALLENGE_REQUEST"),
    VALUE(ChallengeRequestNotif, "CHALLENGE_REQUEST_NOTIF"),
    VALUE(ChallengeRequestCancel, "CHALLENGE_REQUEST_CANCEL"),
    VALUE(ChallengeRequestCancelNotif, "CHALLENGE_REQUEST_CANCEL_NOTIF"),
    VALUE(ChallengeRequestAccept, "CHALLENGE_ACCEPT"),
    VALUE(ChallengeRequestAcceptNotif, "CHALLENGE_REQUEST_ACCEPTED_NOTIF"),
    VALUE(ChallengeRequestDeny, "CHALLENGE_DENY"),
    VALUE(ChallengeDenyNotif, "CHALLENGE_REQUEST_DENIED_NOTIF"),
    VALUE(TournamentStartNotif, "CHALLENGE_START_NOTIF"),
    VALUE(TournamentStartRandomizePoolNotif, "CHALLENGE_START_RANDOMIZE_POOL_NOTIF"),
    VALUE(TournamentRandomizePoolDone, "CHALLENGE_RANDOMIZE_POOL_DONE"),
    VALUE(TournamentEndRandomizePoolNotif, "CHALLENGE_END_RANDOMIZE_POOL_NOTIF"),
    VALUE(TournamentStartRoundPlacementNotif, "CHALLENGE_START_ROUND_PLACEMENT_NOTIF"),
    VALUE(TournamentPlacementDone, "CHALLENGE_PLACEMENT_DONE"),
    VALUE(TournamentPlacementDoneNotif, "CHALLENGE_END_ROUND_PLACEMENT_NOTIF"),
    VALUE(TournamentStartRoundBattleNotif, "CHALLENGE_START_ROUND_BATTLE_NOTIF"),
    VALUE(TournamentRoundDone, "CHALLENGE_ROUND_DONE"),
    VALUE(TournamentEndNotif, "CHALLENGE_END_NOTIF"),
    VALUE(TournamentForfeit, "CHALLENGE_FORFEIT"),
    VALUE(TournamentOpponentForfeitNotif, "CHALLENGE_OPPONENT_FORFEIT_NOTIF"),
    VALUE(TournamentOpponentDisconnectedNotif, "CHALLENGE_OPPONENT_DISCONNECTED_NOTIF"),
    VALUE(TournamentErrorNotif, "CHALLENGE_REQUEST_ERROR_NOTIF"),
    VALUE(SettingsRequestsAllow, "SETTINGS_REQUESTS_ALLOW"),
    VALUE(SettingsRequestsBlock, "SETTINGS_REQUESTS_BLOCK"),
    VALUE(ServerError, "SERVER_ERROR"),
    VALUE(RefreshGuildPlayerMembershipInfo, "REFRESH_GUILDINFO"),
    VALUE(RefreshGuildInvites, "REFRESH_GUILD_INVITES"),
    VALUE(ChatMessage, "CHAT_MESSAGE"),
    VALUE(GuildMemberOnlineStatus, "GUILD_MEMBER_ONLINE_STATUS"),
    VALUE(RefreshGuildJoinRequests, "REFRESH_GUILD_JOIN_REQUESTS"),
    VALUE(RefreshGuildFortress, "REFRESH_GUILD_FORTRESS"),
    VALUE(RefreshBlacksmithArmory, "REFRESH_GUILD_ARMORY"))

ENUM(ErrorMessageType,
    VALUE(UserConnectedFromDifferentDevice),
    VALUE(UserNotFound),
    VALUE(InvalidSignature),
    VALUE(InvalidRequestParameters),
    VALUE(FriendRequestInvalid),
    VALUE(TournamentInvalidOpponent),
    VALUE(TournamentOpponentOccupied),
    VALUE(TournamentOpponentMismatchedAppVersion),
    VALUE(TournamentConfigMissing),
    VALUE(TournamentNotFound),
    VALUE(TournamentFormationMissing),
    VALUE(TournamentResultMissing),
    VALUE(InvalidChatMessage))

RECORD(ClientMessageNotification, Record, FIELD(Message, "m"))

RECORD(SocialMessage, Record,
    FIELD(Type, "sMT"),
    FIELD(FromSocialId, "fSId"),
    FIELD(ToSocialId, "tSId"),
    FIELD(TournamentParams, "tC"),
    FIELD(Formation, "f"),
    FIELD(OpponentFormation, "oF"),
    FIELD(BattleResult, "bR"),
    FIELD(SocialActivityData, "sAD"),
    FIELD(Statuses, "fSs"),
    FIELD(ChatMessage, "cM"),
    FIELD(ClientMessageNotification, "cMN"))

std::optional<ErrorMessageType> SocialMessage::Error() const
{
    return ClientMessageNotification ? ValueFromText<ErrorMessageType>(ClientMessageNotification->Message)
                                     : std::nullopt;
}

}
