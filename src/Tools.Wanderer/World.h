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

// Lets other people, or those who run the server, do something that concerns the player. Returns a description of it.
std::string LetSomethingHappen(
    LocalServer::GameServer& server, const Tovrask::Bravadon::Data::PlayerUserData& player, Chance& chance);

}
