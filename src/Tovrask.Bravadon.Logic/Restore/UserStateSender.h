#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"

namespace Tovrask::Bravadon::Config
{
struct CurrenciesCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// What the backend should do if it has another saved game than the one that is sent.
namespace ForceOverwriteMode
{

inline constexpr const char* None = "NONE";         // Offer the backend's game.
inline constexpr const char* New = "NEW";           // Replace this device's game, which the player has declined.
inline constexpr const char* Master = "MASTER";     // Replace another device's game, which the player has declined.
inline constexpr const char* Restored = "RESTORED"; // Replace the game that the player has accepted and now plays.
inline constexpr const char* Adjusted = "ADJUSTED"; // Like None. Also confirms that the last gift has arrived.

}

Ref<Networking::UserStateSchemaRequest> ToUserState(
    const Data::PlayerUserData& player, const Config::CurrenciesCatalog& currencies);

// Returns null if there is no readable answer.
Task<Ref<Networking::UserStateSchemaResponse>> SendUserStateAsync(Networking::ApiClientInfo clientInfo,
    Ref<Networking::UserStateSchemaRequest> state, std::string forceOverwriteMode, std::string restoreId);

// For developers: reads the answer from EditorTestFiles/restore_sample.json in the data folder.
Task<Ref<Networking::UserStateSchemaResponse>> SimulateUserStateAnswerAsync();

}
