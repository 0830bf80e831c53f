#pragma once

#include "Base/Quota.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialTournamentHandler.h"

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The player's only current challenge, sent or received, and the tournament that follows from it.
class SocialChallengeHandler
{
public:
    SocialChallengeHandler(ISocialMessageHandler& messageHandler, SocialUserDataProvider& socialUser,
        const SocialFriendsProvider& friends, const UserContext& user, ArmyCheck isSoundArmy);

    Event<Ref<Networking::SocialChallengeData>> OnReceivedChallengeRequest;
    Event<std::shared_ptr<SocialTournamentHandler>> OnTournamentStart;
    Event<> OnDeniedRequest;
    Event<> OnCancelledRequest;
    Event<> OnDisconnection;
    Event<std::optional<Networking::ErrorMessageType>> OnError; // passes the server's reason, if it is known

    // If this friend has challenged the player already, that challenge is accepted instead.
    void CreateChallengeRequest(
        const std::string& friendSocialId, Ref<Networking::SocialTournamentParams> tournamentParams);
    // also true during the tournament of the challenge
    bool HasPendingChallengeRequest() const { return currentChallenge != nullptr; }
    const Ref<Networking::SocialChallengeData>& GetPendingChallengeRequest() const { return currentChallenge; }

    // These functions throw if there is no challenge, or if only the other player may do this.
    void CancelChallengeRequest();
    void AcceptChallengeRequest();
    void DenyChallengeRequest();

    void EndPendingChallenge(); // Cancels the player's own challenge, or denies a friend's.

    bool HasActiveTournament() const { return activeTournament != nullptr; }
    const std::shared_ptr<SocialTournamentHandler>& GetActiveTournament() const; // Throws without a tournament.
    void DisposeActiveTournament();

private:
    std::string& CurrentOpponent() const;                         // the opponent's id, which is saved with the player
    const Networking::SocialChallengeData& NeedChallenge() const; // Throws if there is no challenge.
    void Answer(Networking::MessageTypes type);
    void BeginChallenge(Ref<Networking::SocialChallengeData> challenge, const std::string& friendSocialId);
    void DisposeCurrentChallenge();
    bool IsChallengeNewerThanTournament() const;

    void OnChallenged(const Ref<Networking::SocialMessage>& message);
    bool HasPlayerChallenged(const std::string& friendSocialId) const;
    Quota& ChallengesOf(const std::string& friendSocialId);
    void OnWithdrawn(const Networking::SocialMessage& message, const Event<>& withdrawn);
    void StartTournament(const Ref<Networking::SocialMessage>& message);
    std::shared_ptr<SocialTournamentHandler> CreateTournamentHandler();
    void StartChampionPoolSelection(const Ref<Networking::SocialMessage>& message);
    void EndWithError(const Networking::SocialMessage& message);
    void HandleLostConnection();
    void ForfeitStaleChallenge();

    ISocialMessageHandler& messageHandler;
    SocialUserDataProvider& socialUser;
    const SocialFriendsProvider& friends;
    const UserContext& user;
    const ArmyCheck isSoundArmy;
    Ref<Networking::SocialChallengeData> currentChallenge;
    // The key is the friend's id. The entry is removed when the player accepts a challenge from this friend.
    std::map<std::string, Quota> recentChallenges;
    std::shared_ptr<SocialTournamentHandler> activeTournament; // may exist longer than its challenge
    Subscriptions subscriptions;
};

}
