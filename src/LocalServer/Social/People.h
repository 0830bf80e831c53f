#pragma once

#include "Base/MainLoop.h"
#include "LocalServer/GameServer.h"
#include "LocalServer/Kept.h"
#include "Tovrask.Bravadon.Networking/Social/SocialMessage.h"

#include <unordered_map>

namespace Tovrask::Bravadon::Networking
{
struct UserStateSchemaRequest;
}

namespace LocalServer
{

namespace Wire = Tovrask::Bravadon::Networking;
struct InventedPlayer;

// The data of a real player on the social server.
struct Account : Base::Record
{
    std::string Uid;
    // Stored without trophies, rank and guild. ProfileOf adds them.
    Base::Ref<Wire::SocialUserData> User = Base::New<Wire::SocialUserData>();
    int64_t LastOnline = 0; // Times are in Unix milliseconds.
    int64_t NextAdmirer = 0;
    int64_t NextStashClaim = 0;
    int64_t NextQuestClaim = 0;
    int64_t GuildDay = 0;
    Base::List<std::string> GuildTournaments; // ids of the tournaments that count towards the limit of GuildDay
    std::string LastGuildTournament;
    // The day on which the current guild tournament began. 0 if there is none, or if the limit of that day was reached.
    int64_t GuildSearchDay = 0;
    RECORD_TYPE
};

struct Accounts : Base::Record
{
    Base::Map<std::string, Base::Ref<Account>> BySocialId;
    RECORD_TYPE
};

// A message from a device. The speaker is the player who signed the connection. Messages in another player's name are
// refused.
struct Speech
{
    std::string speaker;
    std::string other;
    Base::Ref<Wire::SocialMessage> message;
};

inline int64_t Now() { return Base::DateTime::UtcNow().UnixMilliseconds(); }

// `since` may lie in the future if the clock was wrong at that time.
inline bool HasPassed(int64_t milliseconds, int64_t since) { return std::abs(Now() - since) >= milliseconds; }

// All players with a social id, real and invented: their profiles, their online status, and the connections to their
// devices.
class People
{
public:
    static constexpr int FriendSlots = 50;

    explicit People(GameServer& server);
    ~People();

    // Raised when a player's connection has closed. This event and the next two pass the player's social id.
    Base::Event<std::string> OnWent;
    Base::Event<std::string> OnCame;
    Base::Event<std::string> OnSecond; // every second for each connected player; invented people act then
    Base::Event<Speech>& On(Wire::MessageTypes type) { return listeners[type]; }

    // Adds a route below "/{key}/rest/social/{socialId}/". Only requests with the device's key are accepted. In these
    // requests, `uid` is the social id.
    void Get(const std::string& path, Routes::Service service);
    void Post(const std::string& path, Routes::Service service);
    Signature SocialSignature(); // for a path that begins with {key}

    Account& AccountOfDevice(const std::string& uid); // Creates the account if it is missing.
    Account* TryGetAccount(std::string_view socialId);
    const InventedPlayer* TryGetInvented(const std::string& socialId);
    const InventedPlayer* DrawInvented(); // Null if there are no invented players.
    bool Exists(const std::string& socialId) { return TryGetAccount(socialId) || TryGetInvented(socialId); }
    void Save() const { accounts.Save(); }

    Base::Ref<Wire::SocialUserData> ProfileOf(const std::string& socialId); // public data; null for an unknown id
    Base::Ref<Wire::ActiveSocialUser> StatusOf(const std::string& socialId);
    bool IsConnected(const std::string& socialId) const { return connections.contains(socialId); }
    std::vector<std::string> Connected() const;

    // Messages to players who are invented or not connected are lost.
    void Tell(const std::string& socialId, const Wire::SocialMessage& message) const;
    void Tell(const std::string& socialId, Wire::MessageTypes type, const std::string& about = {}) const;
    void Refuse(const std::string& socialId, Wire::ErrorMessageType error,
        Wire::MessageTypes type = Wire::MessageTypes::ServerError) const;

private:
    struct Connection
    {
        std::shared_ptr<Line> line;
        Base::Ref<Wire::SocialActivityData> activity;
        Base::Subscriptions subscriptions;
    };

    void UpdateConfiguration(const std::string& uid);
    void UpdateProfile(const std::string& uid, const Wire::UserStateSchemaRequest& state);
    // These two functions return the profile without the rank and the guild. ProfileOf adds them.
    Base::Ref<Wire::SocialUserData> Describe(const Account& account) const;
    Base::Ref<Wire::SocialUserData> Invent(const InventedPlayer& player) const;
    Answer OwnData(const Request& request);
    Answer Profile(const Request& request);
    Answer Profiles(const Request& request);
    Answer Search(const Request& request);
    Answer AcceptInvitation(const Request& request);

    void Connect(const std::string& socialId, std::shared_ptr<Line> line);
    void Disconnect(std::string socialId);
    void Hear(const std::string& socialId, const std::string& frame);
    void SetActivity(const Speech& speech);
    void Tick();

    GameServer& server;
    Kept<Accounts> accounts;
    std::unordered_map<std::string, const InventedPlayer*> invented; // Filled when it is first needed.
    std::map<std::string, Connection> connections;
    std::map<Wire::MessageTypes, Base::Event<Speech>> listeners;
    Base::Timer tick;
    Base::Subscriptions subscriptions;
};

// Returns the profiles of the players with these ids. Unknown ids are left out.
Base::List<Base::Ref<Wire::SocialUserData>> ProfilesOf(People& people, const std::vector<std::string>& socialIds);

// Returns the profiles of the players whose ids are the keys of the map.
template<class T>
Base::List<Base::Ref<Wire::SocialUserData>> ProfilesOf(People& people, const Base::Map<std::string, T>& bySocialId)
{
    std::vector<std::string> socialIds;
    for (const auto& [socialId, value] : bySocialId)
        socialIds.push_back(socialId);
    return ProfilesOf(people, socialIds);
}

}
