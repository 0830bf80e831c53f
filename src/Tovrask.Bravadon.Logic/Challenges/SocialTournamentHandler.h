#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Networking/Social/SocialMessage.h"

namespace Tovrask::Bravadon::Logic
{

class ISocialMessageHandler;
class SocialFriendsProvider;
class SocialUserDataProvider;

enum class SocialTournamentState
{
    Pending,
    ChampionPoolRandomization,
    WaitingForPlacementStart,
    Placement,
    WaitingForBattleStart,
    Battle,
    Ended,
    OpponentForfeit,
    OpponentDisconnect,
    Error,
};
ENUM_TYPE(SocialTournamentState)

// The reasons why waiting for the friend was interrupted.
// clang-format off
struct SocialDisconnectException : Exception { using Exception::Exception; };
struct SocialTournamentEndedException : Exception { using Exception::Exception; };
struct SocialTournamentInvalidStateException : Exception { using Exception::Exception; };
// clang-format on

// Returns whether an army from another device can be placed on the board.
using ArmyCheck = std::function<bool(const Networking::ArmySchema&)>;

// Returns how many wins decide the tournament: more than half of the rounds.
inline int WinsNeeded(const Networking::SocialTournamentParams& tournament)
{
    return tournament.NumberOfRounds / 2 + 1;
}

// A tournament between two friends. The server starts each step, and this device reports when the player has finished
// it.
class SocialTournamentHandler : public TaskOwner
{
public:
    SocialTournamentHandler(ISocialMessageHandler& messageHandler, Ref<Networking::SocialChallengeData> challengeData,
        SocialUserDataProvider& socialUser, const SocialFriendsProvider& friends, ArmyCheck isSoundArmy);
    virtual ~SocialTournamentHandler() = default;

    Event<> OnEndFormationPlacement;
    Event<> OnDisconnection; // raised when this device loses its connection

    // A screen may open after the event that it waits for. If the tournament is still in the state that began with this
    // event, the handler is called immediately, but not for later events. Otherwise, the handler is called for each
    // later event.
    Subscription OnStartFormationPlacement(std::function<void(int timerMilliseconds)> handler);
    Subscription OnRoundStart(std::function<void(Ref<Networking::ArmySchema> opponent)> handler);
    Subscription OnTournamentEnd(std::function<void(Ref<Networking::FriendlyTournamentStandings>)> handler);
    Subscription OnOpponentForfeit(std::function<void()> handler);
    Subscription OnOpponentDisconnection(std::function<void()> handler);
    Subscription OnTournamentError(std::function<void()> handler);

    SocialTournamentState State() const { return state; }
    bool IsOver() const { return state >= SocialTournamentState::Ended; } // also true if the friend has left
    const Ref<Networking::SocialChallengeData>& GetChallengeData() const { return challengeData; }
    const std::string& GetOpponentSocialId() const;
    virtual Ref<Networking::SocialUserData> GetOpponentData() const; // Null if the opponent is no longer a friend.

    void StartChampionPoolSelection() { state = SocialTournamentState::ChampionPoolRandomization; }
    virtual void FinishChampionPoolSelection();
    virtual void FinishArmyPlacement(Ref<Networking::ArmySchema> army);
    virtual void FinishBattle(Data::BattleResult battleResult);
    void ForfeitTournament();
    virtual void Dispose(); // Stops all events, even if the object is still in use.

protected:
    virtual Ref<Networking::FriendlyTournamentStandings> GetStandings() const;
    virtual int GetPlacementTimer() const;
    void Enter(SocialTournamentState next);

    SocialTournamentState state = SocialTournamentState::Pending;
    Ref<Networking::ArmySchema> opponentFormation;
    std::optional<Networking::SocialMessage> lastReport;

private:
    Networking::SocialMessage ToOpponent(Networking::MessageTypes type) const;
    void ReportStep(Networking::SocialMessage report);
    void RepeatReport();
    Subscription OnState(SocialTournamentState awaited, std::function<void()> handler);
    void StartRound(const Ref<Networking::SocialMessage>& message);
    Task<> End();

    ISocialMessageHandler& messageHandler;
    const Ref<Networking::SocialChallengeData> challengeData;
    SocialUserDataProvider& socialUser;
    const SocialFriendsProvider& friends;
    const ArmyCheck isSoundArmy;
    const std::string userSocialId;
    // true while the new standings are fetched; the end is announced afterwards, even if the fetch fails
    bool isFetchingStandings = false;
    std::map<SocialTournamentState, Event<>> announcements;
    Subscriptions subscriptions;
};

}
