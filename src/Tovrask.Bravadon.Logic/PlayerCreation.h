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

// Somebody who starts the game for the first time, in the first league.
Ref<Data::PlayerUserData> CreatePlayer(std::string name, std::string appVersion, const ProgressionTables& tables);

// What the game services call the player; without them "Player 3F2A", from the device's unique id.
std::string GenerateDefaultPlayerName(
    std::string_view gameServicesName, std::string_view translatedPlayer, std::string_view deviceId);

// What no save holds: the heroes' full health, and balances of new currencies.
void SetPlayerData(Data::PlayerUserData& player, const Config::Catalogs& catalogs);

}
