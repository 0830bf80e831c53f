#pragma once

#include "LocalServer/GameServer.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

// Functions that do what the operators of a real server would do. To simulate a bad connection, use
// GameServer::trouble.
namespace LocalServer::Testing
{

void StartMaintenance(GameServer& server, Base::TimeSpan announcedDuration);
void EndMaintenance(GameServer& server);
void RequireUpdate(GameServer& server, bool isRequired = true);

// Publishes all tables, even those that the server usually leaves out because the game has them built in.
void PublishAllTables(GameServer& server);

struct GiftedGoods
{
    std::string type; // "CURRENCY" or "SPECIAL"
    std::string id;
    int amount = 1;
};

// The gift arrives with the answer to the device's next backup.
void SendGift(GameServer& server, const std::string& uid, const std::vector<GiftedGoods>& goods);

// The device's next backup is answered with the game of `player`, no matter which of the two games has progressed
// further. isRemote: the game of `player` comes from another device.
void OfferRestore(
    GameServer& server, const std::string& uid, const Tovrask::Bravadon::Data::PlayerUserData& player, bool isRemote);

// Players that the server has generated become friends of the device's player, or send friend requests. Both functions
// return the social ids of these generated players.
std::vector<std::string> MakeFriends(GameServer& server, const std::string& uid, int count);
std::vector<std::string> SendFriendRequests(GameServer& server, const std::string& uid, int count);
std::vector<std::string> FriendsOf(GameServer& server, const std::string& uid);
void ChallengePlayer(GameServer& server, const std::string& uid, const std::string& friendId, int rounds = 1);
void PutIntoGuild(GameServer& server, const std::string& uid, const std::string& guildId = "1"); // as a soldier

bool IsInGuild(GameServer& server, const std::string& uid);
void SendOutOfGuild(GameServer& server, const std::string& uid); // has no effect on a general

// A new day, week or season begins on the server only when time passes. To start the next season, call
// PassTime(UntilNextSeason()). Each function returns the time until one second after the change.
Base::TimeSpan UntilNextDay();
Base::TimeSpan UntilNextWeek();
Base::TimeSpan UntilNextSeason();
Base::TimeSpan UntilNextGuildWeek();
Base::TimeSpan UntilNextGuildSeason();

}
