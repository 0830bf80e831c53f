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

// What the backend shall do when it holds another game than the one that is sent.
namespace ForceOverwriteMode
{

inline constexpr const char* None = "NONE";         // Offer its own.
inline constexpr const char* New = "NEW";           // Replace it: the player has declined a game of this device.
inline constexpr const char* Master = "MASTER";     // Replace it: the player has declined the game of another device.
inline constexpr const char* Restored = "RESTORED"; // Replace it: the player has accepted it, and this is it.
inline constexpr const char* Adjusted = "ADJUSTED"; // As None; and the last gift has arrived.

}

Ref<Networking::UserStateSchemaRequest> ToUserState(
    const Data::PlayerUserData& player, const Config::CurrenciesCatalog& currencies);

// Null when no answer comes that can be read.
Task<Ref<Networking::UserStateSchemaResponse>> SendUserStateAsync(Networking::ApiClientInfo clientInfo,
    Ref<Networking::UserStateSchemaRequest> state, std::string forceOverwriteMode, std::string restoreId);

// For developers: the answer that lies in the data folder, as EditorTestFiles/restore_sample.json.
Task<Ref<Networking::UserStateSchemaResponse>> SimulateUserStateAnswerAsync();

}
