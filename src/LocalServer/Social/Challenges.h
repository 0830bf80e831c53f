#pragma once

#include "LocalServer/Social/Friendships.h"
#include "LocalServer/Social/InventedFriend.h"

#include <list>

namespace LocalServer
{

// Friendly challenges and their tournaments. The devices simulate the battles. The server starts each step when both
// players are ready, and sends each player the other's army. Invented friends, which the server plays itself, accept
// every challenge and are always ready.
class Challenges
{
public:
    static constexpr auto DraftTime = Base::TimeSpan::FromSeconds(90);
    static constexpr auto PlacementTime = Base::TimeSpan::FromSeconds(60);
    static constexpr auto ReturnTime = Base::TimeSpan::FromSeconds(60); // for a player who has lost the connection

    explicit Challenges(GameServer& server);

    void Challenge(
        const std::string& challenger, const std::string& other, Base::Ref<Wire::SocialTournamentParams> rules);

private:
    enum class Step
    {
        Asked,
        Draft,
        Placement,
        Battle,
    };

    struct Side
    {
        std::string socialId;
        bool isReady = false;
        Base::Ref<Wire::ArmySchema> army = nullptr;
        std::optional<Wire::SocialBattleResult> result = {}; // for the current battle; never set for invented friends
        int wins = 0;
        int losses = 0;
        Base::Timer absence = {};
        std::optional<InventedFriend> invented = {}; // set for invented friends when the tournament begins

        void SetResult(Wire::SocialBattleResult newResult);
    };

    struct Room
    {
        std::array<Side, 2> sides; // The challenger comes first.
        Base::Ref<Wire::SocialTournamentParams> rules;
        Step step = Step::Asked;
        Base::Timer timer = {};

        Side& Of(const std::string& socialId) { return sides[1].socialId == socialId ? sides[1] : sides[0]; }
        Side& Against(const std::string& socialId) { return sides[1].socialId == socialId ? sides[0] : sides[1]; }
    };

    void Listen(Wire::MessageTypes type, std::function<void(Room&, const Speech&)> handle);
    void OpenRoom(
        const std::string& challenger, const std::string& other, const Base::Ref<Wire::SocialTournamentParams>& rules);
    // Returns why the challenge cannot be sent, or nothing if it can.
    std::optional<Wire::ErrorMessageType> FindObstacle(
        const std::string& challenger, const std::string& other, const Base::Ref<Wire::SocialTournamentParams>& rules);
    Room* RoomOf(const std::string& socialId);
    static bool HasFinished(const Room& room, const Side& side);
    void Withdraw(Room& room, const std::string& socialId, Wire::MessageTypes news);
    void Accept(Room& room, const Speech& speech);
    void Cancel(Room& room, const std::string& socialId, Wire::MessageTypes news);
    static Step StepEndedBy(Wire::MessageTypes report);
    void Report(Room& room, const Speech& speech);
    void EndStep(Room& room);
    void Judge(Room& room);
    void Begin(Room& room, Step step);
    void StartTimer(Room& room);
    void Announce(Room& room, const std::string& socialId) const;
    void Tell(const Room& room, const std::string& socialId, Wire::MessageTypes type,
        Base::Ref<Wire::ArmySchema> opponentArmy = nullptr) const;
    void WaitFor(const std::string& socialId);
    void WelcomeBack(const std::string& socialId);
    void TellOutcome(const std::string& socialId, const Wire::SocialMessage& message);
    void Finish(Room& room);
    void Abandon(Room& room, const std::string& socialId, Wire::MessageTypes news);
    void Exclude(Room& room, const std::string& socialId, Wire::ErrorMessageType reason);
    void Annul(const Room& room);
    void GiveUpOnTheLate(Room& room);
    void CountResult(const Room& room, const std::string& player, const std::string& other, bool hasWon);
    void Close(const Room& room);

    GameServer& server;
    People& people;
    Friendships& friendships;
    std::list<Room> rooms;
    // The outcomes that players missed while they were not connected, by social id. Each message is sent when its
    // player is connected again.
    std::map<std::string, Wire::SocialMessage> missedOutcomes;
    Base::Subscriptions subscriptions;
};

}
