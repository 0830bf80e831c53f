#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ProgressionTables;

// Returns a player who starts the game for the first time, in the first league.
Ref<Data::PlayerUserData> CreatePlayer(std::string name, std::string appVersion, const ProgressionTables& tables);

// Returns the player's name in the game services. If there is none, the name is made from the device's unique id, such
// as "Player 3F2A".
std::string GenerateDefaultPlayerName(
    std::string_view gameServicesName, std::string_view translatedPlayer, std::string_view deviceId);

// Sets what is not saved: the heroes' full health, and the balances of currencies that the player does not have yet.
void SetPlayerData(Data::PlayerUserData& player, const Config::Catalogs& catalogs);

}
