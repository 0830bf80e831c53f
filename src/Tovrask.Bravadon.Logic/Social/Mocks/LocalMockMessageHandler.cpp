#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockMessageHandler.h"

#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockApiHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockChatHistory.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

SocialDataMocker::User RequireUser(const SocialDataMocker::Users& users, const std::string& socialId)
{
    if (const SocialDataMocker::User user = SocialDataMocker::Find(users, socialId))
        return user;
    throw InvalidOperationException("The mock has no such user in this list: " + socialId);
}

SocialDataMocker::User TakeFrom(SocialDataMocker::Users& users, const std::string& socialId)
{
    const SocialDataMocker::User user = RequireUser(users, socialId);
    users.Remove(user);
    return user;
}

}

LocalMockMessageHandler::LocalMockMessageHandler(LocalMockApiHandler& apiHandler) : apiHandler(apiHandler)
{
    Spawn(RandomizeStatusUpdates());
}

// Handles chat messages, friend requests and challenges. All other messages are ignored.
void LocalMockMessageHandler::SendMessage(const SocialMessage& message)
{
    if (message.ChatMessage)
        SendTextMessage(message.FromSocialId, message.ChatMessage->Data);
    else if (message.Type == MessageTypes::FriendRequest)
        CreateFriendshipRequest(message.ToSocialId);
    else if (message.Type == MessageTypes::ChallengeRequest)
        Spawn(AcceptChallengeLater(message.TournamentParams));
}

void LocalMockMessageHandler::CreateFriendshipRequest(const std::string& socialId)
{
    apiHandler.SocialMocker.OutgoingRequests.Add(RequireUser(apiHandler.SocialMocker.MockUsers, socialId));
}

void LocalMockMessageHandler::RemoveFriend(const std::string& socialId)
{
    TakeFrom(apiHandler.SocialMocker.MockFriends, socialId);
    Fire(MessageTypes::RefreshFriends);
}

void LocalMockMessageHandler::BlockUser(const std::string& socialId)
{
    apiHandler.SocialMocker.BlockedUsers.Add(RequireUser(apiHandler.SocialMocker.MockUsers, socialId));
}

void LocalMockMessageHandler::UnblockUser(const std::string& socialId)
{
    apiHandler.SocialMocker.BlockedUsers.RemoveIf([&](const auto& user) { return user->SocialId == socialId; });
}

void LocalMockMessageHandler::AcceptFriendshipRequest(const std::string& socialId)
{
    apiHandler.SocialMocker.MockFriends.Add(TakeFrom(apiHandler.SocialMocker.IncomingRequests, socialId));
    Fire(MessageTypes::RefreshFriends);
}

void LocalMockMessageHandler::RefuseFriendshipRequest(const std::string& socialId)
{
    TakeFrom(apiHandler.SocialMocker.IncomingRequests, socialId);
    Fire(MessageTypes::RefreshFriends);
}

void LocalMockMessageHandler::CancelFriendshipRequest(const std::string& socialId)
{
    TakeFrom(apiHandler.SocialMocker.OutgoingRequests, socialId);
    Fire(MessageTypes::RefreshFriends);
}

void LocalMockMessageHandler::ForceRemovedFriendNotification(std::string socialId)
{
    apiHandler.SocialMocker.ForceRemoveMockFriend(RequireUser(apiHandler.SocialMocker.MockFriends, socialId));
    Fire(MessageTypes::FriendRemoveNotif, socialId);
    Fire(MessageTypes::RefreshFriends);
}

void LocalMockMessageHandler::GenerateMockIncomingRequest()
{
    const SocialDataMocker::User user = apiHandler.SocialMocker.GenerateMockStranger();
    apiHandler.SocialMocker.IncomingRequests.Add(user);
    Fire(MessageTypes::FriendRequestNotif, user->SocialId);
    Fire(MessageTypes::RefreshFriends);
}

// A random friend goes online or offline. Returns the new status of this friend, or null if the player has no friends.
Ref<ActiveSocialUser> LocalMockMessageHandler::GenerateRandomStatusUpdate()
{
    const auto& entries = apiHandler.SocialMocker.MockFriendStatus;
    if (entries.empty())
        return nullptr;

    const int changedIndex = Random::Range(0, static_cast<int>(entries.size()));
    const Ref<FriendsListEntryData>& changedFriend = entries[changedIndex];
    changedFriend->SocialActivity->CurrentActivity =
        changedFriend->Online() ? SocialActivityType::Offline : SocialActivityType::Online;

    const auto message = New<SocialMessage>(MessageTypes::FriendOnlineStatus); // contains the status of all friends
    for (const Ref<FriendsListEntryData>& entry : entries)
    {
        message->Statuses.Add(Clone(entry->SocialActivity));
        message->Statuses.back()->SocialId = entry->User->SocialId;
    }
    Publish(message);
    return message->Statuses[changedIndex];
}

void LocalMockMessageHandler::GenerateMockChallengeRequest(std::string socialId, int delayInSeconds)
{
    Spawn(ChallengeLater(std::move(socialId), delayInSeconds));
}

void LocalMockMessageHandler::Fire(MessageTypes type, std::string aboutSocialId)
{
    Publish(New<SocialMessage>(type, std::move(aboutSocialId)));
}

void LocalMockMessageHandler::FireOnReceivedChallengeRequest(const SocialChallengeData& challenge)
{
    const auto message = New<SocialMessage>(
        MessageTypes::ChallengeRequestNotif, challenge.InitiatorSocialId, challenge.OpponentSocialId);
    message->TournamentParams = challenge.TournamentParams;
    Publish(message);
}

void LocalMockMessageHandler::FireTournamentStartEvent(Ref<SocialTournamentParams> tournamentParams)
{
    const auto message = New<SocialMessage>(MessageTypes::TournamentStartNotif);
    message->TournamentParams = std::move(tournamentParams);
    Publish(message);
}

void LocalMockMessageHandler::SendTextMessage(const std::string& socialId, const std::string& data)
{
    const Ref<GuildMemberData> member = apiHandler.GuildsMocker.GetGuildMemberDataForCurrentUser();
    const auto sender =
        ToMember(*apiHandler.SocialMocker.GetSocialUserDataForCurrentUser(), member ? member->RoleId : "");
    const auto message = New<SocialMessage>(MessageTypes::ChatMessage);
    message->ChatMessage = ToChatMessage(*sender, ChatMessageType::TextMessage, data);
    message->ChatMessage->SocialId = socialId;
    Publish(message);
}

Task<> LocalMockMessageHandler::RandomizeStatusUpdates()
{
    while (true)
    {
        co_await Delay(TimeSpan::FromSeconds(10));
        GenerateRandomStatusUpdate();
    }
}

Task<> LocalMockMessageHandler::ChallengeLater(std::string socialId, int delayInSeconds)
{
    if (delayInSeconds > 0)
        co_await Delay(TimeSpan::FromSeconds(delayInSeconds));
    SocialChallengeData challenge;
    challenge.TournamentParams = apiHandler.GenerateMockChallenge();
    if (apiHandler.SocialMocker.MockFriends.empty() || !challenge.TournamentParams)
        co_return;

    FixedPoint::Random random = NewRandom();
    challenge.InitiatorSocialId = DrawAny(apiHandler.SocialMocker.MockFriends, random)->SocialId;
    challenge.OpponentSocialId = std::move(socialId);
    FireOnReceivedChallengeRequest(challenge);
}

Task<> LocalMockMessageHandler::AcceptChallengeLater(Ref<SocialTournamentParams> tournamentParams)
{
    co_await Delay(TimeSpan::FromSeconds(1));
    FireTournamentStartEvent(std::move(tournamentParams));
}

}
