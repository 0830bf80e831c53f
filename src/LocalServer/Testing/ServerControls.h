#pragma once

#include "LocalServer/GameServer.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

// What the people who run a real server would do. For a bad line there is GameServer::trouble.
namespace LocalServer::Testing
{

void StartMaintenance(GameServer& server, Base::TimeSpan announcedDuration);
void EndMaintenance(GameServer& server);
void RequireUpdate(GameServer& server, bool isRequired = true);

// The server has a table for everything, also where the one that is built into the game would do.
void PublishAllTables(GameServer& server);

struct GiftedGoods
{
    std::string type; // "CURRENCY" or "SPECIAL"
    std::string id;
    int amount = 1;
};

// It comes with the answer to the device's next backup.
void SendGift(GameServer& server, const std::string& uid, const std::vector<GiftedGoods>& goods);

// The device's next backup is answered with this game, however far either has come. Remote: it is another device's.
void OfferRestore(
    GameServer& server, const std::string& uid, const Tovrask::Bravadon::Data::PlayerUserData& player, bool isRemote);

// Invented people become the friends of the device's player, or ask to. Both answer with their social ids.
std::vector<std::string> MakeFriends(GameServer& server, const std::string& uid, int count);
std::vector<std::string> SendFriendRequests(GameServer& server, const std::string& uid, int count);
std::vector<std::string> FriendsOf(GameServer& server, const std::string& uid);
void ChallengePlayer(GameServer& server, const std::string& uid, const std::string& friendId, int rounds = 1);
void PutIntoGuild(GameServer& server, const std::string& uid, const std::string& guildId = "1"); // as a soldier

bool IsInGuild(GameServer& server, const std::string& uid);
void SendOutOfGuild(GameServer& server, const std::string& uid); // A general stays.

// The server has no calendar but the clock: PassTime(UntilNextSeason()). Each ends a second after the change.
Base::TimeSpan UntilNextDay();
Base::TimeSpan UntilNextWeek();
Base::TimeSpan UntilNextSeason();
Base::TimeSpan UntilNextGuildWeek();
Base::TimeSpan UntilNextGuildSeason();

}
