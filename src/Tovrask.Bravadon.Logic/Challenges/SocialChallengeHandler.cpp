#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"

#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockSocialTournamentHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

// A friend may send at most MostChallengesInAPause challenges within PauseSeconds. After the player has refused a
// challenge, new challenges from this friend are refused for PauseSeconds. The friend's own game also waits this
// long before the next challenge.
constexpr double PauseSeconds = 120;
constexpr size_t MostChallengesInAPause = 3;

double SecondsNow() { return static_cast<double>(DateTime::UtcNow().UnixMilliseconds()) / 1000; }

Ref<SocialChallengeData> ToChallenge(const SocialMessage& request)
{
    const auto challenge = New<SocialChallengeData>();
    challenge->InitiatorSocialId = request.FromSocialId;
    challenge->OpponentSocialId = request.ToSocialId;
    challenge->TournamentParams = request.TournamentParams;
    return challenge;
}

}

SocialChallengeHandler::SocialChallengeHandler(ISocialMessageHandler& messageHandler,
    SocialUserDataProvider& socialUser, const SocialFriendsProvider& friends, const UserContext& user,
    ArmyCheck isSoundArmy)
    : messageHandler(messageHandler),
      socialUser(socialUser),
      friends(friends),
      user(user),
      isSoundArmy(std::move(isSoundArmy))
{
    const auto on = [&](MessageTypes type, std::function<void(const Ref<SocialMessage>&)> handler)
    { subscriptions.push_back(messageHandler.On(type).Subscribe(std::move(handler))); };
    on(MessageTypes::ChallengeRequestNotif, [this](const auto& message) { OnChallenged(message); });
    on(MessageTypes::ChallengeDenyNotif, [this](const auto& message) { OnWithdrawn(*message, OnDeniedRequest); });
    on(MessageTypes::ChallengeRequestCancelNotif,
        [this](const auto& message) { OnWithdrawn(*message, OnCancelledRequest); });
    on(MessageTypes::TournamentStartNotif, [this](const auto& message) { StartTournament(message); });
    on(MessageTypes::TournamentStartRandomizePoolNotif,
        [this](const auto& message) { StartChampionPoolSelection(message); });
    on(MessageTypes::TournamentErrorNotif, [this](const auto& message) { EndWithError(*message); });
    const auto fetchStandings = [this](const auto&)
    {
        // An active tournament fetches the new standings itself. This function is for a player who left before the end.
        if (!activeTournament)
            this->socialUser.FetchAsync();
    };
    on(MessageTypes::TournamentEndNotif, fetchStandings);
    on(MessageTypes::TournamentOpponentForfeitNotif, fetchStandings);
    on(MessageTypes::TournamentOpponentDisconnectedNotif, fetchStandings);
    subscriptions.push_back(messageHandler.OnConnectionLost.Subscribe([this] { HandleLostConnection(); }));
    subscriptions.push_back(messageHandler.OnConnect.Subscribe([this] { ForfeitStaleChallenge(); }));
}

void SocialChallengeHandler::CreateChallengeRequest(
    const std::string& friendSocialId, Ref<SocialTournamentParams> tournamentParams)
{
    if (currentChallenge && currentChallenge->InitiatorSocialId == friendSocialId)
        return AcceptChallengeRequest();
    if (currentChallenge)
        DenyChallengeRequest();

    SocialMessage request(MessageTypes::ChallengeRequest, socialUser.GetUserSocialId(), friendSocialId);
    request.TournamentParams = std::move(tournamentParams);
    BeginChallenge(ToChallenge(request), friendSocialId);
    messageHandler.SendMessage(request);
}

void SocialChallengeHandler::CancelChallengeRequest()
{
    if (NeedChallenge().InitiatorSocialId != socialUser.GetUserSocialId())
        throw InvalidOperationException("Pending challenge can't be cancelled as local user is not the initiator!");

    Answer(MessageTypes::ChallengeRequestCancel);
    DisposeCurrentChallenge();
}

void SocialChallengeHandler::AcceptChallengeRequest()
{
    if (NeedChallenge().OpponentSocialId != socialUser.GetUserSocialId())
        throw InvalidOperationException("Pending challenge can't be accepted as local user is not the opponent!");

    // The player has accepted, so this friend's earlier challenges no longer count towards the limit.
    recentChallenges.erase(currentChallenge->InitiatorSocialId);
    Answer(MessageTypes::ChallengeRequestAccept);
}

void SocialChallengeHandler::DenyChallengeRequest()
{
    if (NeedChallenge().OpponentSocialId != socialUser.GetUserSocialId())
        throw InvalidOperationException("Pending challenge can't be denied as local user is not the opponent!");

    // The next challenges of this friend are refused for a while.
    ChallengesOf(currentChallenge->InitiatorSocialId).Exhaust(SecondsNow());
    Answer(MessageTypes::ChallengeRequestDeny);
    DisposeCurrentChallenge();
}

void SocialChallengeHandler::EndPendingChallenge()
{
    if (!currentChallenge)
        return;

    const bool isOwn = currentChallenge->InitiatorSocialId == socialUser.GetUserSocialId();
    if (messageHandler.IsConnected())
        Answer(isOwn ? MessageTypes::ChallengeRequestCancel : MessageTypes::ChallengeRequestDeny);
    DisposeCurrentChallenge();
}

const std::shared_ptr<SocialTournamentHandler>& SocialChallengeHandler::GetActiveTournament() const
{
    if (!activeTournament)
        throw InvalidOperationException("There is no active tournament!");
    return activeTournament;
}

void SocialChallengeHandler::DisposeActiveTournament()
{
    if (!IsChallengeNewerThanTournament()) // A friend may already have sent the next challenge.
        DisposeCurrentChallenge();
    const std::shared_ptr<SocialTournamentHandler> tournament = std::exchange(activeTournament, nullptr);
    if (tournament)
        tournament->Dispose();
    socialUser.FetchAsync(); // gets the new standings
}

// Returns true if a new challenge has come while the player still sees the end of the previous tournament.
bool SocialChallengeHandler::IsChallengeNewerThanTournament() const
{
    return currentChallenge && activeTournament && activeTournament->GetChallengeData() != currentChallenge;
}

std::string& SocialChallengeHandler::CurrentOpponent() const { return user.CurrentPlayer()->Social->CurrentOpponent; }

const SocialChallengeData& SocialChallengeHandler::NeedChallenge() const
{
    if (!currentChallenge)
        throw InvalidOperationException("There is no pending challenge request!");
    return *currentChallenge;
}

void SocialChallengeHandler::Answer(MessageTypes type)
{
    messageHandler.SendMessage(
        SocialMessage(type, currentChallenge->InitiatorSocialId, currentChallenge->OpponentSocialId));
}

void SocialChallengeHandler::BeginChallenge(Ref<SocialChallengeData> challenge, const std::string& friendSocialId)
{
    SocialMessage activity(MessageTypes::ActivityUpdate, socialUser.GetUserSocialId());
    activity.SocialActivityData = New<SocialActivityData>();
    activity.SocialActivityData->TournamentType = challenge->TournamentParams->FriendlyChallengeId;
    CurrentOpponent() = friendSocialId; // saved with the player, for ForfeitStaleChallenge
    currentChallenge = std::move(challenge);
    messageHandler.SendMessage(activity); // Friends see that the player is busy.
}

void SocialChallengeHandler::DisposeCurrentChallenge()
{
    CurrentOpponent().clear();
    const bool hadChallenge = std::exchange(currentChallenge, nullptr) != nullptr;
    // Without an activity, friends see that the player is no longer busy.
    if (hadChallenge && messageHandler.IsConnected())
        messageHandler.SendMessage(SocialMessage(MessageTypes::ActivityUpdate, socialUser.GetUserSocialId()));
}

void SocialChallengeHandler::OnChallenged(const Ref<SocialMessage>& message)
{
    const std::string playerId = socialUser.GetUserSocialId();
    const std::string& challengerId = message->FromSocialId;
    const bool isFromFriend = message->ToSocialId == playerId && friends.GetFriendProfile(challengerId);
    // A new challenge ends the player's current challenge. Strangers must not be able to do this.
    if (!isFromFriend || !message->TournamentParams)
        return messageHandler.SendMessage(SocialMessage(MessageTypes::ChallengeRequestCancel, playerId, challengerId));

    if (HasPlayerChallenged(challengerId))
    {
        // The request that reached the server first counts. Its values are copied into the existing challenge, because
        // open screens use that object.
        CopyMembers(*ToChallenge(*message), *currentChallenge);
        return Answer(MessageTypes::ChallengeRequestAccept);
    }
    const bool isWithinLimit = ChallengesOf(challengerId).Take(SecondsNow());
    // An answer to a challenge contains the challenger's id first, although the opponent sends the answer.
    if (!isWithinLimit)
        return messageHandler.SendMessage(SocialMessage(MessageTypes::ChallengeRequestDeny, challengerId, playerId));
    if (currentChallenge)
    {
        DisposeCurrentChallenge();
        OnError.Raise(std::nullopt); // The screens of the earlier challenge close with an error message.
    }
    BeginChallenge(ToChallenge(*message), challengerId);
    OnReceivedChallengeRequest.Raise(currentChallenge);
}

// Returns false after the tournament of the challenge has begun.
bool SocialChallengeHandler::HasPlayerChallenged(const std::string& friendSocialId) const
{
    return currentChallenge && !activeTournament &&
           currentChallenge->InitiatorSocialId == socialUser.GetUserSocialId() &&
           currentChallenge->OpponentSocialId == friendSocialId;
}

// A challenge opens a popup over the current screen, and a modified game could send challenges without end. So their
// number is limited.
Quota& SocialChallengeHandler::ChallengesOf(const std::string& friendSocialId)
{
    return recentChallenges.try_emplace(friendSocialId, MostChallengesInAPause, PauseSeconds).first->second;
}

void SocialChallengeHandler::OnWithdrawn(const SocialMessage& message, const Event<>& withdrawn)
{
    if (!currentChallenge)
        return;

    // The message only contains the id of the player who has cancelled or denied a challenge.
    const std::string& senderId = message.FromSocialId;
    if (senderId != currentChallenge->InitiatorSocialId && senderId != currentChallenge->OpponentSocialId)
        return; // The message is not about the current challenge.

    DisposeCurrentChallenge();
    withdrawn.Raise();
}

void SocialChallengeHandler::StartTournament(const Ref<SocialMessage>& message)
{
    if (activeTournament)
        return;

    const std::string playerId = socialUser.GetUserSocialId();
    const std::string& friendId = message->FromSocialId == playerId ? message->ToSocialId : message->FromSocialId;
    const bool isAboutAnotherFriend = !friendId.empty() && friendId != CurrentOpponent();
    // On this device, the challenge ended when the connection was lost, or when another friend's challenge replaced it.
    // Without an answer, the friend would wait in the draft.
    if (!currentChallenge || isAboutAnotherFriend)
        return messageHandler.SendMessage(SocialMessage(MessageTypes::ChallengeRequestCancel, playerId, friendId));

    if (message->TournamentParams)
        currentChallenge->TournamentParams = message->TournamentParams;
    activeTournament = CreateTournamentHandler();
    OnTournamentStart.Raise(activeTournament);
}

std::shared_ptr<SocialTournamentHandler> SocialChallengeHandler::CreateTournamentHandler()
{
    // The mock for developers has no server and no opponent. So the tournament simulates both.
    if (dynamic_cast<const LocalMockMessageHandler*>(&messageHandler))
        return std::make_shared<LocalMockSocialTournamentHandler>(
            messageHandler, currentChallenge, socialUser, friends, isSoundArmy);

    return std::make_shared<SocialTournamentHandler>(
        messageHandler, currentChallenge, socialUser, friends, isSoundArmy);
}

void SocialChallengeHandler::StartChampionPoolSelection(const Ref<SocialMessage>& message)
{
    StartTournament(message); // in case the message about the start was lost
    if (activeTournament)
        activeTournament->StartChampionPoolSelection();
}

void SocialChallengeHandler::EndWithError(const SocialMessage& message)
{
    DisposeCurrentChallenge();
    OnError.Raise(message.Error());
}

void SocialChallengeHandler::HandleLostConnection()
{
    OnDisconnection.Raise();
    // A running tournament can go on after a reconnection. A challenge whose tournament has not begun ends here.
    const bool hasTournamentBegun = activeTournament && !IsChallengeNewerThanTournament();
    if (currentChallenge && !hasTournamentBegun)
        DisposeCurrentChallenge();
}

// Gives up a challenge during which the game was closed.
void SocialChallengeHandler::ForfeitStaleChallenge()
{
    if (currentChallenge || CurrentOpponent().empty())
        return;

    const std::string playerId = socialUser.GetUserSocialId();
    const std::string opponentId = std::exchange(CurrentOpponent(), "");
    messageHandler.SendMessage(SocialMessage(MessageTypes::TournamentForfeit, playerId, opponentId));
    // Without an activity, friends see that the player is not busy.
    messageHandler.SendMessage(SocialMessage(MessageTypes::ActivityUpdate, playerId));
}

}
