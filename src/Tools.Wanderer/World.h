#pragma once

#include <string>

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace LocalServer
{
class GameServer;
}

namespace Wandering
{

class Chance;

// Lets something happen on the server that concerns the player, such as a friend request. Returns a description. Some
// events have no effect, for example an invitation if the player already has a guild.
std::string LetSomethingHappen(
    LocalServer::GameServer& server, const Tovrask::Bravadon::Data::PlayerUserData& player, Chance& chance);

}
