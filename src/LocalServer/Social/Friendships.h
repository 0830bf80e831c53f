#pragma once

#include "LocalServer/Social/People.h"

namespace LocalServer
{

// Friend requests, friends, blocked players, and the online status of friends. Invented people, which the server plays
// itself, answer a request within seconds. Sometimes they also send a request.
class Friendships
{
public:
    explicit Friendships(GameServer& server);

    void Ask(const std::string& asker, const std::string& asked);
    void Befriend(const std::string& asker, const std::string& asked);
    bool AreFriends(const std::string& player, const std::string& other) const;

private:
    using Relation = Base::Map<std::string, Base::Ref<Wire::FriendData>> Wire::SocialData::*;

    // Invented people have no lists, so only the lists of real players change.
    bool Has(const std::string& owner, Relation relation, const std::string& other) const;
    void Add(const std::string& owner, Relation relation, const std::string& other);
    bool Remove(const std::string& owner, Relation relation, const std::string& other);
    bool HasRoom(const std::string& socialId) const;

    using Change = void (Friendships::*)(const std::string& player, const std::string& other);

    void Listen(Wire::MessageTypes type, Change change);
    void AllowRequests(const Speech& speech);
    void DisableRequests(const Speech& speech);
    void SetRequestsDisabled(const std::string& player, bool areDisabled);
    void Accept(const std::string& player, const std::string& asker);
    void CancelRequest(const std::string& player, const std::string& asked);
    void DenyRequest(const std::string& player, const std::string& asker);
    bool DropRequest(const std::string& asker, const std::string& asked);
    void Unfriend(const std::string& player, const std::string& other);
    void Block(const std::string& player, const std::string& other);
    void Unblock(const std::string& player, const std::string& other);
    void Publish(const std::string& player, const std::string& other);

    Answer Lists(const Request& request) const;

    void LetInventedPeopleAct(const std::string& player);
    bool TryAnswerRequest(const std::string& player);
    void SendAdmirer(const std::string& player);
    void SendStatuses(const std::string& player);
    void ForgetSentStatuses(const std::string& player);

    People& people;
    std::map<std::string, std::string> sentStatuses; // by player
    Base::Subscriptions subscriptions;
};

}
