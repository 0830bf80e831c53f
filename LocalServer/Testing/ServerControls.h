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

// The server has no calendar but the clock: PassTime(UntilNextSeason()). Each ends a second after the change.
Base::TimeSpan UntilNextDay();
Base::TimeSpan UntilNextWeek();
Base::TimeSpan UntilNextSeason();
}
